/**
 * How many milliseconds ago something was noted by the device's clock. What lies in the future was noted while the clock
 * was ahead: nobody knows how old it is, so it is endlessly old.
 */
export const getAge = (notedAt: number): number => {
  const age = Date.now() - notedAt;
  return age < 0 ? Number.POSITIVE_INFINITY : age;
};
