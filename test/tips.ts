const TIPS = [
  'priceAlertEntryPointSeenFromDevice',
  'priceAlertCreatedFromDevice',
  'crosshairTooltipSeenFromDevice',
  'watchlistCreateEntryPointSeenFromDevice',
  'watchlistManagementEntryPointSeenFromDevice',
  'economicCalendarEntryPointSeenFromDevice',
  'economicCalendarCoachNavigationSeenFromDevice',
  'economicCalendarCoachImpactSeenFromDevice',
  'economicCalendarCoachFilterSeenFromDevice',
];

/** What the app keeps, under `education-key`, on a device that has shown all tips that lie over the screens. */
export const ALL_TIPS_SEEN = JSON.stringify(Object.fromEntries(TIPS.map((tip) => [tip, true])));
