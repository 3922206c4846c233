import { isModal } from './layout/kinds.ts';
import { drawnProps, type Frame, type Props, type View } from './View.ts';

/** Points, or a percentage of the view's own size. */
const toLength = (value: unknown, whole: number): number =>
  typeof value === 'string' ? (Number.parseFloat(value) / 100) * whole : Number(value ?? 0);

/** What a view's `transform` makes of a part of it. A turn is left out. */
const transform = (part: Frame, { frame, current }: View): Frame => {
  const { width, height } = frame ?? part;
  const steps = current && drawnProps(current).transform;
  if (!Array.isArray(steps)) return part;
  // The last step is the first to act, and all act from the centre.
  return steps.reduceRight((moved: Frame, step: Props) => {
    const scale = step.scale ?? 1;
    const [scaleX, scaleY] = [Number(step.scaleX ?? scale), Number(step.scaleY ?? scale)];
    const left = (moved.x - width / 2) * scaleX;
    const top = (moved.y - height / 2) * scaleY;
    return {
      x: Math.min(left, left + moved.width * scaleX) + width / 2 + toLength(step.translateX, width),
      y: Math.min(top, top + moved.height * scaleY) + height / 2 + toLength(step.translateY, height),
      width: moved.width * Math.abs(scaleX),
      height: moved.height * Math.abs(scaleY),
    };
  }, part);
};

/** Where the view lies on the screen, with all that was scrolled and moved around it. */
export const findFrame = (view: View): Frame => {
  let found = { x: 0, y: 0, width: view.frame?.width ?? 0, height: view.frame?.height ?? 0 };
  for (let at: View | undefined = view; at; at = isModal(at) ? undefined : at.parent) {
    const { x, y, width, height } = transform(found, at);
    found = {
      x: x + (at.frame?.x ?? 0) - (at.parent?.offset?.x ?? 0),
      y: y + (at.frame?.y ?? 0) - (at.parent?.offset?.y ?? 0),
      width,
      height,
    };
  }
  return found;
};
