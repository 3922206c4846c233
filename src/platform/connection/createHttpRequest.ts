/** A request whose handle observers can follow and attach data to, which `fetch` does not offer. */
export const createHttpRequest = (): XMLHttpRequest => new XMLHttpRequest();
