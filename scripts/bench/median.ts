/**
 * Sorts a copy and takes the middle, or the upper of two: 1, 2, 3, 4 gives 3.
 */
export const median = (values: number[]): number => values.toSorted((a, b) => a - b)[values.length >> 1]!;
