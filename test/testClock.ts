/** A Wednesday on which Europe and America both trade. */
export const TEST_MOMENT = Date.parse('2026-03-11T15:00:00Z');
export const TEST_TIME_ZONE = 'UTC';

/** The machine's own time, whatever was done to `Date`. */
export const machineNow = (): number => performance.timeOrigin + performance.now();
