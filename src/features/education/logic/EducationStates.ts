/** The tips that point a new user at a control. */
export const EducationStates = {
  PRICE_ALERT_ENTRY_POINT: 'priceAlertEntryPoint',
  PRICE_ALERT_VIEW_WIDGET: 'priceAlertViewWidget',
  CROSSHAIR_TOOLTIP: 'crosshairTooltip',
  WATCHLIST_CREATE_NEW: 'watchlistCreateNew',
  WATCHLIST_MANAGE_ALL: 'watchlistManageAll',
  ECONOMIC_CALENDAR_ENTRY_POINT: 'economicCalendarEntryPoint',
  ECONOMIC_CALENDAR_COACH_NAVIGATION: 'economicCalendarCoachNavigation',
  /** The second showing of the one above. It is never asked for by itself. */
  ECONOMIC_CALENDAR_COACH_IMPACT: 'economicCalendarCoachImpact',
  ECONOMIC_CALENDAR_COACH_FILTER: 'economicCalendarCoachFilter',
} as const;

export type EducationState = (typeof EducationStates)[keyof typeof EducationStates];
