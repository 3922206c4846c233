/*
 * Tries the gestures that need a finger's path or its exact place: a swipe, a wheel, a press that
 * copies, and a drag that reorders. `drag` takes a distance from the control's place, with
 * negative values to the left and upwards. Several expectations are fixed dates, so they hold only
 * while the sandbox keeps its present day.
 */
import { expect, test } from 'vitest';
import { startPhone } from '../phone/startPhone.ts';

const WEEKS = 'economicCalendar.datePicker';
const FILTER = 'historyScreen.searchHistory.filter';
const START = `${FILTER}.buttonRow.date.start`;
const WHEEL = 'historyScreen.searchHistory.date.datePicker.day';

test('a swipe leads to the next week of the calendar', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  await phone.press('bottomNavigation.buttons.discover');
  await phone.press(/calendar/i);
  // The label of the button names the week it would lead to, so it tells which week is shown: one
  // swipe moves it on by seven days.
  const readNextWeek = async () => (await phone.see(`${WEEKS}.nextWeek`)).props.accessibilityLabel;
  expect(await readNextWeek()).toContain('Monday 16 March');
  await phone.drag(`${WEEKS}.container`, { x: -200, y: 0 });
  await expect.poll(readNextWeek).toContain('Monday 23 March');
  await phone.stop();
});

test('a wheel takes the day at which a finger leaves it', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  await phone.press('Open profile menu');
  await phone.press('profileMenuScreen.account.actions.history');
  await phone.press(/^historyScreenRedesign.*search/i);
  await phone.press('historyScreen.searchHistory.filterButton');
  await phone.press(/\.timePeriod\.Custom$/);
  await phone.press(START);
  await phone.drag(WHEEL, { x: 0, y: 50 });
  // The distance of the drag decides the day, so another height of the wheel's rows would change
  // this date.
  await phone.see('03-03-2026');
  await phone.stop();
});

test('a press on the number of a position copies it', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  const { positions } = await phone.setBook({ positions: [{ symbol: 'EURUSD', side: 'buy', volume: 1 }] });
  // The sandbox gives out the number, so it is read from the reply. As text it serves both to find
  // the row and to compare with the clipboard.
  const id = String(positions[0]!.positionId);
  await phone.press('bottomNavigation.buttons.portfolio');
  await phone.press(`row.${id}`);
  await phone.press('managePositionScreen.tabs.option.Info');
  await phone.press('manageTrade.infoTab.id');
  await phone.see(/copied/i);
  expect(phone.device.clipboard).toBe(id);
  await phone.stop();
});

test('a finger takes a watchlist to another place', async () => {
  const phone = await startPhone({ user: 'ann', device: { notifications: 'granted' } });
  // Takes the third and fourth texts on the screen, which are the names of the two upper lists. A
  // text added above them would shift this window.
  const readTwo = () => phone.readTexts().slice(2, 4);
  await phone.press('Watchlist');
  await phone.press('watchlistScreen.header.manage');
  const handle = 'manageWatchlistScreen.watchlistRow.1.drag.button';
  // The names may be read only once the rows are drawn.
  await phone.locate(handle);
  const [first, second] = readTwo();
  await phone.drag(handle, { x: 0, y: 70 });
  // The upper row has passed the one below it, so the two names are exchanged.
  await expect.poll(readTwo).toEqual([second, first]);
  await phone.stop();
});
