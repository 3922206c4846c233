/*
 * Declares the test IDs of the event details, grouped by part under one prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const eventDetailsTestIds = buildTestIds('economicCalendar.eventDetails', {
  description: true,
  descriptionToggle: true,
  offlineError: { container: true },
  relatedSymbols: { container: true },
  symbolRow: { container: true, placeholder: true },
});
