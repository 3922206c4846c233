/** In a browser the page's own address says where to go, and navigation reads that by itself. */
export const incomingLinks = {
  takeInitial: (): string | null => null,
  subscribe:
    (_listener: (link: string) => void): (() => void) =>
    () => {},
};
