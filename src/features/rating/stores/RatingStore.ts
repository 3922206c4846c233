import { type RatingDecision, type RatingEvent, RatingEventType } from '../logic/RatingEvent';

/** Whether users may be asked for a rating now. The first store that has an opinion decides. */
export class RatingStore {
  private readonly events: readonly RatingEvent[];

  constructor(events: readonly RatingEvent[]) {
    this.events = events;
  }

  get state(): RatingDecision {
    for (const { state } of this.events) {
      if (state.type === RatingEventType.BLOCKED) return { show: false, reason: state.reason };
      if (state.type === RatingEventType.SHOW) return { show: true };
    }
    return { show: false };
  }
}
