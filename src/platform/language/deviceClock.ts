/*
 * Asks the phone's first calendar for its clock, and takes 24 hours when that tells nothing.
 */
import { getCalendars } from 'expo-localization';

export const deviceClock = {
  uses24Hours: (): boolean => getCalendars()[0]?.uses24hourClock ?? true,
};
