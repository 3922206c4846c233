/** Which layer lies on top, whichever came first. Within one level the latest does. */
export enum ModalLevel {
  /** The screens themselves. */
  Ground = -1,
  Sheet = 0,
  /** A tint under which nothing works. */
  Cover = 1,
  Dialog = 2,
}
