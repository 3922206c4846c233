export const RatingEventType = { SHOW: 'show', BLOCKED: 'blocked', PENDING: 'pending' } as const;

/** What one of the stores says about asking for a rating. */
export type RatingEventState =
  | { type: typeof RatingEventType.SHOW | typeof RatingEventType.PENDING }
  | { type: typeof RatingEventType.BLOCKED; reason: string };

export type RatingEvent = { readonly state: RatingEventState };

export type RatingDecision = { show: boolean; reason?: string };
