/*
 * Builds the test ids of the calendar's filter under one shared prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const calendarFilterTestIds = buildTestIds('economicCalendar.filter', {
  modal: true,
  entireWorld: true,
  country: true,
  majorEconomies: true,
  otherEconomies: true,
});
