const nothing = (..._details: unknown[]): void => {};

const analytics = {
  trackModal: nothing,
  trackAction: nothing,
  handleNavigationStateChange: nothing,
  updateRouteNameRef: nothing,
};

/** What the older screens report to. Nothing is sent or kept. */
export const useAppcenterAnalytics = () => analytics;
