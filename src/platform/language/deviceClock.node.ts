/** A test puts another function here. */
export const deviceClock = { uses24Hours: (): boolean => true };
