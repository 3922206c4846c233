const SLOP = { touch: 8, mouse: 3 };

/** A pointer that has moved so little still rests, and may become a tap or a long press. From here on it pans. */
export const isTremble = ({ pointerType }: PointerEvent, dx: number, dy: number): boolean =>
  Math.hypot(dx, dy) < (pointerType === 'mouse' ? SLOP.mouse : SLOP.touch);
