const LONGEST_WAIT_MS = 5000;

/** A phone's vault, or a browser's database, may never answer. Then this fails, and the answer may still come. */
export const answerInTime = <Value>(answer: Promise<Value>): Promise<Value> =>
  Promise.race([
    answer,
    new Promise<never>((_, reject) =>
      setTimeout(() => reject(new Error('The storage does not answer')), LONGEST_WAIT_MS),
    ),
  ]);
