import type { Point } from '../View.ts';
import type { Contender } from './Contest.ts';
import type { GestureHost } from './createGestures.ts';
import { NO_TAG, type State } from './Handler.ts';

/** Where a finger is on the screen, and how fast it moves in a second. */
export type Finger = { at: Point; speed: Point };

/** By which the older interface says that its handlers are worklets. */
const ON_UI_THREAD = 1;

const describe = ({ handler, area, start }: Contender, { at, speed }: Finger, { place }: GestureHost) => {
  const origin = place(area) ?? { x: 0, y: 0 };
  const touch = {
    numberOfPointers: 1,
    pointerType: 0,
    x: at.x - origin.x,
    y: at.y - origin.y,
    absoluteX: at.x,
    absoluteY: at.y,
  };
  if (handler.kind !== 'Pan') return touch;
  return {
    ...touch,
    translationX: at.x - start.x,
    translationY: at.y - start.y,
    velocityX: speed.x,
    velocityY: speed.y,
  };
};

/** Tells of a new state, or of a step when there is none before it, on the way that the handler wants. */
export const sendGestureEvent = (
  host: GestureHost,
  contender: Contender,
  finger: Finger,
  state: State,
  oldState?: State,
): void => {
  const { handler, view } = contender;
  if (handler.tag === NO_TAG) return;
  const kind = oldState === undefined ? 'Event' : 'StateChange';
  const data = describe(contender, finger, host);
  const head = { handlerTag: handler.tag, state, ...(oldState !== undefined && { oldState }) };
  if (handler.attached) {
    const event = { ...data, ...head };
    if (handler.attached.action === ON_UI_THREAD) host.follow(`onGestureHandler${kind}`, view.tag, event);
    else host.emit(`onGestureHandler${kind}`, event);
    return;
  }
  const event = { ...head, handlerData: data };
  if (handler.config.dispatchesReanimatedEvents) {
    host.follow(`onGestureHandlerReanimated${kind}`, view.tag, event);
  } else host.dispatch(view, `topGestureHandler${kind}`, event);
};
