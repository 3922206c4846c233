/*
 * Names the test ids of the calendar sheet, all under `calendarModal`.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const calendarTestIds = buildTestIds('calendarModal', {
  screen: true,
  dateSelection: true,
  timeInput: true,
  confirmButton: true,
  resetButton: true,
});
