import type { Point, View } from '../View.ts';
import { type Handler, NO_TAG, State } from './Handler.ts';

/** A handler that takes part in the touch of a finger. */
export type Contender = {
  handler: Handler;
  /** Its events come from here. */
  view: View;
  /** Where a finger touches it: in a detector, the view in that. */
  area: View;
  state: State;
  /** Its owner has been told that it is active. */
  isActive: boolean;
  /** It would be active, but another has to fail first. */
  isWaiting: boolean;
  /** From where it measures how far the finger has come. */
  start: Point;
  /** Where the view was when the finger began to scroll it. */
  offset?: Point;
};

type Events = {
  onChange: (contender: Contender, state: State, before: State) => void;
  /** Called before the rest hears of it. */
  onActive: (contender: Contender) => void;
};

const GIVEN_UP: State[] = [State.failed, State.cancelled];

const isOver = ({ state }: Contender): boolean => state === State.ended || GIVEN_UP.includes(state);

const isInside = (view: View, other: View): boolean =>
  view.parent !== undefined && (view.parent === other || isInside(view.parent, other));

const names = (tags: number[] | undefined, { handler }: Contender): boolean =>
  tags?.includes(handler.tag) ?? false;

const waitsFor = (contender: Contender, other: Contender): boolean =>
  names(contender.handler.relations.waitFor, other) ||
  names(other.handler.relations.blocksHandlers, contender);

const goesWith = (contender: Contender, other: Contender): boolean =>
  contender === other ||
  names(contender.handler.relations.simultaneousHandlers, other) ||
  names(other.handler.relations.simultaneousHandlers, contender);

const isEndedBy = (contender: Contender, active: Contender): boolean => {
  if (goesWith(contender, active)) return false;
  // A scrolling view with a gesture of its own lets others take the finger later. One without takes it away.
  if (active.handler.kind === 'Scroll' && active.handler.tag !== NO_TAG) return false;
  return contender.handler.kind === 'Scroll' || !(contender.isWaiting || contender.state === State.active);
};

/**
 * Which of the handlers under a finger get the gesture. These are the rules of `GestureHandlerOrchestrator` on
 * Android, and iOS comes to the same for what the app uses.
 */
export class Contest {
  readonly contenders: readonly Contender[];
  private readonly events: Events;

  constructor(contenders: readonly Contender[], events: Events) {
    this.contenders = contenders;
    this.events = events;
  }

  /** A contender has come to this state by itself. */
  move(contender: Contender, state: State): void {
    const before = contender.state;
    if (before === state || (isOver(contender) && !contender.isWaiting)) return;
    contender.state = state;
    if (GIVEN_UP.includes(state)) contender.isWaiting = false;
    if (isOver(contender)) this.settleWaiting(contender);
    if (state === State.active) this.tryActivate(contender);
    else if (contender.isActive || before < State.active) this.events.onChange(contender, state, before);
    // What ends while it waits is told as a whole once it may be active.
    else if (GIVEN_UP.includes(state)) this.events.onChange(contender, state, State.began);
  }

  private settleWaiting(over: Contender): void {
    for (const contender of this.contenders) {
      if (!contender.isWaiting || !waitsFor(contender, over)) continue;
      if (over.state === State.ended) this.move(contender, State.cancelled);
      else this.tryActivate(contender);
    }
  }

  private tryActivate(contender: Contender): void {
    const isLost = this.contenders.some(
      (other) =>
        (waitsFor(contender, other) && other.state === State.ended) ||
        (other.isActive &&
          !isOver(other) &&
          !goesWith(contender, other) &&
          isInside(contender.view, other.view)),
    );
    if (isLost) this.move(contender, State.cancelled);
    else if (this.contenders.some((other) => !isOver(other) && waitsFor(contender, other))) {
      contender.isWaiting = true;
    } else this.activate(contender);
  }

  private activate(contender: Contender): void {
    const { state } = contender;
    Object.assign(contender, { isWaiting: false, isActive: true });
    for (const other of this.contenders) if (isEndedBy(other, contender)) this.move(other, State.cancelled);
    this.events.onActive(contender);
    this.events.onChange(contender, State.active, State.began);
    if (state === State.ended) this.events.onChange(contender, State.ended, State.active);
  }
}
