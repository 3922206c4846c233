import { type EducationState, EducationStates as States } from './EducationStates';

/** The tabs of an instrument's screen are no routes of their own. */
const INSTRUMENT = ['InstrumentTabs'];
const WATCHLIST = ['Watchlist', 'WatchlistScreen'];
const DISCOVER = ['Discover', 'DiscoveryScreenRefactored'];
const CALENDAR = ['EconomicCalendarScreen'];

/** The routes on which a tip can show. Two tips share either all of them or none. */
export const EDUCATION_STATE_SCREENS: Readonly<Record<EducationState, readonly string[]>> = {
  [States.PRICE_ALERT_ENTRY_POINT]: INSTRUMENT,
  [States.PRICE_ALERT_VIEW_WIDGET]: INSTRUMENT,
  [States.CROSSHAIR_TOOLTIP]: INSTRUMENT,
  [States.WATCHLIST_CREATE_NEW]: WATCHLIST,
  [States.WATCHLIST_MANAGE_ALL]: WATCHLIST,
  [States.ECONOMIC_CALENDAR_ENTRY_POINT]: DISCOVER,
  [States.ECONOMIC_CALENDAR_COACH_NAVIGATION]: CALENDAR,
  [States.ECONOMIC_CALENDAR_COACH_IMPACT]: CALENDAR,
  [States.ECONOMIC_CALENDAR_COACH_FILTER]: CALENDAR,
};

/** What analytics call a tip, and where they place it. */
export const TRACKED_TIPS: Readonly<Record<EducationState, { name: string; location: string }>> = {
  [States.PRICE_ALERT_ENTRY_POINT]: { name: 'Price Alert Entry Point', location: 'Instrument - Charts' },
  [States.PRICE_ALERT_VIEW_WIDGET]: {
    name: 'Price Alert Widget',
    location: 'Instrument Screen - Price Alert Widget',
  },
  [States.CROSSHAIR_TOOLTIP]: { name: 'Crosshair Tooltip', location: 'More - Crosshair' },
  [States.WATCHLIST_CREATE_NEW]: { name: 'Create Watchlist', location: 'Watchlist' },
  [States.WATCHLIST_MANAGE_ALL]: { name: 'Manage Watchlists', location: 'Watchlist' },
  [States.ECONOMIC_CALENDAR_ENTRY_POINT]: { name: 'Economic Calendar Entry Point', location: 'Discover' },
  [States.ECONOMIC_CALENDAR_COACH_NAVIGATION]: {
    name: 'Economic Calendar Navigation Coach Mark',
    location: 'Economic Calendar',
  },
  [States.ECONOMIC_CALENDAR_COACH_IMPACT]: {
    name: 'Economic Calendar Impact Coach Mark',
    location: 'Economic Calendar',
  },
  [States.ECONOMIC_CALENDAR_COACH_FILTER]: {
    name: 'Economic Calendar Filter Coach Mark',
    location: 'Economic Calendar',
  },
};
