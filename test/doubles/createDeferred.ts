/** A promise that the test settles. */
export const createDeferred = <Value = void>() => Promise.withResolvers<Value>();
