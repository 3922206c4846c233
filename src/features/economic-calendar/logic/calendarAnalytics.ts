/** The `screen_id` and `location` of what happens on the calendar's screen. */
export const ECONOMIC_CALENDAR_SCREEN_ID = 'Economic Calendar';

/** The same for the screen of one event. */
export const EVENT_DETAILS_SCREEN_ID = `${ECONOMIC_CALENDAR_SCREEN_ID} Event Details`;
