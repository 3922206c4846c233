/** The app's pages in the two stores. */
export type MarketLinks = { googlePlay: string | undefined; appStore: string | undefined };

/** What a build knows about itself. */
export type AppDataProvider = {
  getCurrentBuildNumber: () => Promise<number>;
  getMarketLinks: () => MarketLinks;
};
