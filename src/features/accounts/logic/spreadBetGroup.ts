const SPREAD_BET_MARKS = ['SB', 'RB', 'TB', 'TR'];

/** The code of an account's group tells whether its owner bets on spreads. */
export const isSpreadBetGroupCode = (groupCode: string | null | undefined): boolean =>
  SPREAD_BET_MARKS.some((mark) => groupCode?.includes(mark));
