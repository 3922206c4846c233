export type TakeEarlyAnswer = (
  method: string,
  address: string,
  question: string,
) => Promise<Response | undefined> | undefined;

/**
 * The answer to a request that the browser's page has sent before the app was there, once; it ends with nothing
 * when that request fails. Phones have no page.
 */
export const takeEarlyAnswer: TakeEarlyAnswer = () => undefined;
