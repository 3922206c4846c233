/** A phone's vault, or a browser's database, may never answer. Then this fails, and the answer may still come. */
export const answerInTime = <Value>(answer: Promise<Value>, longestWaitMs = 5000): Promise<Value> =>
  Promise.race([
    answer,
    new Promise<never>((_, reject) =>
      setTimeout(() => reject(new Error('The storage does not answer')), longestWaitMs),
    ),
  ]);
