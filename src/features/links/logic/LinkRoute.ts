export type LinkContext = {
  /** The link as it came. */
  url: string;
  queryParams: Readonly<Record<string, string>>;
  /** Fires when a newer link takes over. */
  signal: AbortSignal;
};

/** One kind of link. The first route that answers true has handled it. */
export type LinkRoute = {
  handle: (context: LinkContext) => boolean | Promise<boolean>;
};
