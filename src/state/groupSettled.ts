/** The failures among settled promises, in order. */
export const groupSettled = (results: readonly PromiseSettledResult<unknown>[]): { errors: unknown[] } => ({
  errors: results.filter((result) => result.status === 'rejected').map((result) => result.reason as unknown),
});
