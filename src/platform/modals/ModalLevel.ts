/** Which layer lies on top, whichever came first. Within one level the latest does. */
export enum ModalLevel {
  /** The screens themselves. */
  Ground = -1,
  Sheet = 0,
  /** A sheet that the user cannot get past. */
  Barrier = 1,
  /** A tint under which nothing works. */
  Cover = 2,
  Dialog = 3,
}
