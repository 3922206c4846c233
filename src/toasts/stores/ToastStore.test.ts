/*
 * Drives a `ToastStore` with one mounted host, `root`, and reads the titles that this host lists.
 * Time is faked, so hiding, the rest between two pushes and the removal after a clear happen only
 * when a test advances the clock. Toasts enter through the store, which completes them and hands
 * them to the host mounted last. Some tests mount a second host as a sheet, or none at first, to
 * follow toasts from one host to another.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import {
  completeToast,
  getToastRank,
  MAX_VISIBLE_TOASTS,
  TOAST_POST_ANIMATION_DURATION,
  TOAST_REST_DURATION,
  TOAST_VISIBILITY_DURATION,
  ToastType,
} from '../logic/toastOptions';
import { ToastControllerStore } from './ToastControllerStore';
import { ToastStore } from './ToastStore';

let store: ToastStore;
let root: ToastControllerStore;

// The clock is faked before anything is shown, so that the timers of the stores run on it.
beforeEach(() => {
  vi.useFakeTimers();
  store = new ToastStore();
  root = new ToastControllerStore();
  store.onMounted(root);
});
afterEach(() => vi.useRealTimers());

/**
 * The default is read at each call, so it is the `root` of the running test.
 */
const titles = (controller = root) => controller.toasts.map(({ title }) => title);

it('shows one ordinary toast at a time, and pushed events beside it', () => {
  store.show({ title: 'Copied' });
  store.show({ title: 'Saved' });
  store.show({ title: 'Order filled', fromWs: true });
  // The second ordinary toast is dropped and does not wait. That is why it has to be shown again
  // below, once the first has gone.
  expect(titles()).toEqual(['Copied', 'Order filled']);

  vi.advanceTimersByTime(TOAST_VISIBILITY_DURATION);
  store.show({ title: 'Saved', visibilityDuration: 10_000 });
  vi.advanceTimersByTime(9_999);
  expect(titles()).toEqual(['Saved']);
});

it('puts a failure before a trade, and both before a failure that stays and a protection', () => {
  const failure = { type: ToastType.Error, fromWs: true };
  const ranked = [{}, { ...failure, autoHide: false }, { onPress: () => {} }, failure];
  const ranks = ranked.map((options) => getToastRank(completeToast(options, '1')));
  // The options are listed from least to most important and give 0, 1, 2 and 3. The set then rules
  // out equal ranks, which sorting alone would let pass.
  expect(ranks).toEqual(ranks.toSorted());
  expect(new Set(ranks).size).toBe(4);
});

it('pushes the oldest toast out of a full list', () => {
  const events = Array.from({ length: MAX_VISIBLE_TOASTS + 1 }, (_, index) => `Event ${index}`);
  for (const title of events) store.show({ title, fromWs: true });
  expect(titles()).toEqual(events.slice(1));
});

it('pushes out what belongs to a trade before the trade', () => {
  store.show({ title: 'Filled', fromWs: true, onPress: () => {} });
  for (const title of ['Stop loss', 'Take profit', 'Copied']) store.show({ title, fromWs: true });
  // The trade is the oldest, but its `onPress` gives it rank 2. The others have rank 0, so the
  // older of the two listed goes.
  expect(titles()).toEqual(['Filled', 'Take profit', 'Copied']);
});

it('a toast without room keeps its whole time until it is in sight', () => {
  store.show({ title: 'Order filled', fromWs: true });
  const { id } = root.toasts[0]!;
  // Listing the toast has already started its timer. Being out of sight cancels it, and being
  // placed later starts the full duration anew.
  root.onPlaced(id, false);
  vi.advanceTimersByTime(60_000);
  root.onPlaced(id, true);
  vi.advanceTimersByTime(TOAST_VISIBILITY_DURATION - 1);
  // The list is drawn again.
  root.onPlaced(id, true);
  expect(titles()).toEqual(['Order filled']);
  // Had the second `onPlaced` restarted the timer, the toast would still be listed here.
  vi.advanceTimersByTime(1);
  expect(titles()).toEqual([]);
});

/**
 * Pushed events are not held to one at a time, so a whole series gets through. A `type` left
 * undefined becomes the default.
 */
const showEvents = (name: string, count: number, type?: ToastType) => {
  for (let index = 1; index <= count; index++) store.show({ title: `${name} ${index}`, type, fromWs: true });
};

it('keeps an error on screen through a flood of other events, and draws few of those', () => {
  showEvents('Failed', 1, ToastType.Error);
  showEvents('Closed', 500);
  // The third event pushes out the first and starts the rest period. Until that ends the others
  // wait, and of those only the last six, 495 to 500, are kept.
  expect(titles()).toEqual(['Failed 1', 'Closed 2', 'Closed 3']);
  // Each rest lets two more in beside the error: 495 and 496, then 497 and 498, then 499 and 500.
  // The 2400 ms are less than the error's own 4000.
  vi.advanceTimersByTime(3 * TOAST_REST_DURATION);
  expect(titles()).toEqual(['Failed 1', 'Closed 499', 'Closed 500']);
});

it('lets toasts wait while errors take every place, but not for the next account', () => {
  showEvents('Failed', 4, ToastType.Error);
  showEvents('Closed', 2);
  expect(titles()).toEqual(['Failed 1', 'Failed 2', 'Failed 3']);
  vi.advanceTimersByTime(TOAST_VISIBILITY_DURATION);
  expect(titles()).toEqual(['Failed 4', 'Closed 1', 'Closed 2']);

  // The first of these pushes out an event and the other four wait. Clearing must empty the
  // waiting list as well, or they would move up once the listed ones are removed.
  showEvents('Refused', 5, ToastType.Error);
  store.clearAll();
  vi.advanceTimersByTime(TOAST_POST_ANIMATION_DURATION);
  expect(titles()).toEqual([]);
});

it('is soon through with hundreds of errors, and loses no warning among them', () => {
  showEvents('Failed', 3, ToastType.Error);
  store.show({ title: 'Margin call', fromWs: true, mustBeSeen: true });
  store.show({ title: 'Not confirmed', fromWs: true, type: ToastType.Error, autoHide: false });
  showEvents('Failed', 500, ToastType.Error);
  vi.advanceTimersByTime(TOAST_VISIBILITY_DURATION);
  // Six may wait: the two warnings and the errors 497 to 500. Beyond that, the oldest error that
  // hides by itself is given up first.
  expect(titles()).toEqual(['Margin call', 'Not confirmed', 'Failed 497']);
  vi.advanceTimersByTime(3 * TOAST_VISIBILITY_DURATION);
  // The remaining errors pass in further rounds of 4000 ms. What does not hide by itself is still
  // there.
  expect(titles()).toEqual(['Not confirmed']);
});

it('keeps an error that waits through a flood of other events and a navigation, unless it is taken back', () => {
  showEvents('Failed', 4, ToastType.Error);
  store.show({ id: 'old', title: 'Taken back', fromWs: true, type: ToastType.Error });
  showEvents('Closed', 500);
  store.hide('old');
  store.clearOnNavigation();
  vi.advanceTimersByTime(TOAST_VISIBILITY_DURATION);
  // Later events fill the other two places, so they are left out of the comparison.
  expect(titles().filter((title) => !title?.startsWith('Closed'))).toEqual(['Failed 4']);
});

it('keeps what it is told while the app is locked, unless that is taken back', () => {
  const locked = new ToastStore();
  locked.show({ id: 'old', title: 'Not confirmed', fromWs: true });
  locked.show({ title: 'Order filled', fromWs: true });
  // With no host mounted, toasts go to a controller that runs no hide timers, so they outlast this
  // wait. Their time starts when the first host takes them over.
  vi.advanceTimersByTime(10 * TOAST_VISIBILITY_DURATION);
  locked.hide('old');
  const first = new ToastControllerStore();
  locked.onMounted(first);
  expect(titles(first)).toEqual(['Order filled']);
  vi.advanceTimersByTime(TOAST_VISIBILITY_DURATION);
  expect(titles(first)).toEqual([]);
});

it('keeps a toast until the user is back to read it', () => {
  changeAppState('background');
  showEvents('Margin call', 1);
  // No timer runs in the background. The return starts the full duration, whatever time has
  // passed.
  vi.advanceTimersByTime(10 * TOAST_VISIBILITY_DURATION);
  changeAppState('active');
  expect(titles()).toEqual(['Margin call 1']);
  vi.advanceTimersByTime(TOAST_VISIBILITY_DURATION);
  expect(titles()).toEqual([]);
});

it('sends toasts to the sheet that is open, and back to the screen when it has closed', () => {
  const sheet = new ToastControllerStore();
  const close = store.onMounted(sheet);
  store.show({ title: 'In the sheet' });
  close();
  // The sheet's toast is an ordinary one and goes with the sheet. Carried over, it would have kept
  // this one from showing.
  store.show({ title: 'On the screen' });
  expect([titles(sheet), titles()]).toEqual([[], ['On the screen']]);
});

it('carries the news of trading over to the screen when the sheet that showed it closes', () => {
  const close = store.onMounted(new ToastControllerStore());
  showEvents('Of the last account', 1);
  // This toast is now leaving, so it no longer counts as unfinished and does not move to the
  // screen.
  store.clearAll();
  showEvents('Failed', 4, ToastType.Error);
  close();
  expect(titles()).toEqual(['Failed 1', 'Failed 2', 'Failed 3']);
  vi.advanceTimersByTime(TOAST_VISIBILITY_DURATION);
  expect(titles()).toEqual(['Failed 4']);
});

it('has a place for a margin call however many errors wait to be closed', () => {
  const errors = ['Not closed', 'Not cancelled', 'Not closed either', 'Not confirmed'];
  for (const title of errors) store.show({ title, fromWs: true, type: ToastType.Error, autoHide: false });
  store.show({ title: 'Margin call', fromWs: true, mustBeSeen: true });
  showEvents('Stop out', 1);
  // Errors that stay raise the limit to one more than their number: four of them make five places.
  // The margin call takes the fifth, and the next event waits until it has gone.
  expect(titles()).toEqual([...errors, 'Margin call']);
  vi.advanceTimersByTime(TOAST_VISIBILITY_DURATION);
  expect(titles()).toEqual([...errors, 'Stop out 1']);
});

it('keeps toasts that arrive while others are being cleared', () => {
  store.show({ title: 'Copied' });
  store.clearAll();
  expect(root.toasts.map(({ isVisible }) => isVisible)).toEqual([false]);
  store.show({ title: 'Margin call', fromWs: true });
  // The removal takes only the toasts that this clear has marked, so the one that came in between
  // stays.
  vi.advanceTimersByTime(TOAST_POST_ANIMATION_DURATION);
  expect(titles()).toEqual(['Margin call']);
});

it('clears on navigation only what asks for it', () => {
  store.show({ title: 'Order filled', fromWs: true });
  store.show({ title: 'Invalid lots', clearOnNavigation: true });
  store.clearOnNavigation();
  vi.advanceTimersByTime(TOAST_POST_ANIMATION_DURATION);
  expect(titles()).toEqual(['Order filled']);
});

it('has nothing drawn again by a navigation that clears nothing', () => {
  store.show({ title: 'Order filled' });
  const { toasts } = root;
  store.clearOnNavigation();
  // Identity is what counts here: an equal but new array would still notify whoever observes
  // `toasts`.
  expect(root.toasts).toBe(toasts);
});

it('a toast that would stay for ever can be closed', () => {
  // It neither hides by itself nor has a tap action, so it is made closable. The undefined `type`
  // must not overwrite the default.
  store.show({ title: 'Failed', autoHide: false, icon: undefined, type: undefined });
  expect(root.toasts[0]).toMatchObject({ closable: true, type: 'Info' });
});

it('a tap runs the action of the toast and removes it', () => {
  const onToastPress = vi.fn();
  store.show({ id: 'with', title: 'Price alert', onToastPress });
  store.show({ id: 'without', title: 'Order filled', fromWs: true });
  root.onToastPress('with');
  root.onToastPress('without');
  expect(onToastPress).toHaveBeenCalledOnce();
  expect(titles()).toEqual(['Order filled']);
});
