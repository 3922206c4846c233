/*
 * Runs the education view model over a real EducationStore whose storage is a plain record in
 * memory, and checks which tip is drawn, what is written as seen and what is tracked when a tip is
 * left. The helper open builds the model for one screen and one set of seen flags, and waits for
 * the store before handing the model out. Tests then place controls, ask for tips and leave them,
 * as screens would. The TIPS table feeds both the general test and the one about buttons the user
 * has already found.
 */
import { observable, runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import { type EducationState, EducationStates as States } from '../logic/EducationStates';
import type { EducationTooltip } from '../logic/FocusedComponent';
import { type EducationSeenFlags, EducationStore } from '../stores/EducationStore';
import { EducationViewModel } from './EducationViewModel';

const TOOLTIP: EducationTooltip = {
  strings: { title: 'Title', description: 'Description', dismissButton: 'OK' },
  tongueSide: 'top',
  tooltipAlignment: 'end',
};
const LAYOUT = { x: 1, y: 2, width: 3, height: 4 };
/**
 * One component serves for each state, so tests tell tips apart by popOverState or by their texts,
 * not by geometry.
 */
const COMPONENT = { layout: LAYOUT, area: LAYOUT, tooltip: TOOLTIP };

const {
  CROSSHAIR_TOOLTIP,
  ECONOMIC_CALENDAR_COACH_FILTER,
  ECONOMIC_CALENDAR_COACH_NAVIGATION,
  ECONOMIC_CALENDAR_ENTRY_POINT,
  PRICE_ALERT_ENTRY_POINT,
  PRICE_ALERT_VIEW_WIDGET,
  WATCHLIST_CREATE_NEW,
  WATCHLIST_MANAGE_ALL,
} = States;

type Seen = Partial<EducationSeenFlags>;

/** A device that has seen this much, with a screen in front and all features on but one. */
const open = async (screen: string | undefined, seen: Seen = {}, featureThatIsOff = '') => {
  // Holds what the device remembers; setSync replaces it whole, and both getSync and getSeen read
  // the variable again, so they see the latest write.
  let record = seen;
  const educationStore = new EducationStore({
    storage: {
      tag: 'test',
      getSync: () => record,
      setSync: (value) => {
        record = value!;
      },
    },
  });
  const navigationStore = observable({ currentScreenName: screen });
  const goTo = (name: string) =>
    runInAction(() => {
      navigationStore.currentScreenName = name;
    });
  const track = vi.fn();
  // The type is written out because the navigation callback below uses model inside its own
  // initialiser, where TypeScript could not infer it.
  const model: EducationViewModel = new EducationViewModel({
    educationStore,
    navigationStore,
    featureFlagsStore: { get: (flag: string) => ({ payload: flag !== featureThatIsOff }) } as never,
    priceAlertStore: { isFeatureEnabled: featureThatIsOff !== 'price alerts' },
    localeStore: { t: (key: string) => key } as never,
    analyticsStore: { track },
    appNavigationStore: {
      // Plays the part of the calendar screen too: it comes to the front and asks for its first
      // coach mark in the same call, so closing a tip too late would hit the new one.
      navigateToEconomicCalendarScreen: () => {
        goTo('EconomicCalendarScreen');
        model.onShowEconomicCalendarNavigationCoachMark();
      },
    } as never,
  });
  // Until the store is inited, isEducationFeatureOn is false and no tip can join the queue.
  await educationStore.initializer.start();
  return {
    model,
    goTo,
    place: (...states: EducationState[]) => {
      for (const state of states) model.onLayoutFocusedComponent(state, COMPONENT);
    },
    // Gives the names of the flags that are truthy, in the key order of the record; the first test
    // expects the flags it began with to come before the new one.
    getSeen: () => Object.keys(record).filter((flag) => record[flag as keyof Seen]),
    getDismissals: () => track.mock.calls.map(([, { selected_name }]) => selected_name),
  };
};

type Model = EducationViewModel;
type Tip = {
  state: EducationState;
  screen: string;
  flag: keyof Seen;
  /**
   * What open must turn off to silence the tip: the name of a flag or, for 'price alerts', the
   * word that switches off priceAlertStore instead.
   */
  feature: string;
  /**
   * What must have been seen earlier for the tip to be due; left out where no other step comes
   * first.
   */
  before?: Seen;
  shouldSkip: (model: Model) => boolean;
  request: (model: Model) => void;
};

const TIPS: Tip[] = [
  {
    state: CROSSHAIR_TOOLTIP,
    screen: 'InstrumentTabs',
    flag: 'crosshairTooltipSeenFromDevice',
    feature: 'EDUCATION_2025_11',
    shouldSkip: (model) => model.shouldSkipCrosshairTooltipEducation,
    request: (model) => model.onShowCrosshairTooltipEntryPoint(),
  },
  {
    state: PRICE_ALERT_ENTRY_POINT,
    screen: 'InstrumentTabs',
    flag: 'priceAlertEntryPointSeenFromDevice',
    feature: 'price alerts',
    shouldSkip: (model) => model.shouldSkipEntryPointEducation,
    request: (model) => model.onShowPriceAlertEntryPoint(),
  },
  {
    state: WATCHLIST_CREATE_NEW,
    screen: 'WatchlistScreen',
    flag: 'watchlistCreateEntryPointSeenFromDevice',
    feature: 'EDUCATION_2025_11',
    shouldSkip: (model) => model.shouldSkipWatchlistCreateEntryPointEducation,
    request: (model) => model.onShowWatchlistCreateEntryPoint(),
  },
  {
    state: WATCHLIST_MANAGE_ALL,
    screen: 'Watchlist',
    flag: 'watchlistManagementEntryPointSeenFromDevice',
    feature: 'EDUCATION_2025_11',
    before: { watchlistCreateEntryPointSeenFromDevice: true },
    shouldSkip: (model) => model.shouldSkipWatchlistManagementEntryPointEducation,
    request: (model) => model.onShowWatchlistManagementEntryPoint(),
  },
  {
    state: ECONOMIC_CALENDAR_ENTRY_POINT,
    screen: 'DiscoveryScreenRefactored',
    flag: 'economicCalendarEntryPointSeenFromDevice',
    feature: 'ECONOMIC_CALENDAR_2026_07',
    shouldSkip: (model) => model.shouldSkipEconomicCalendarEntryPointEducation,
    request: (model) => model.onShowEconomicCalendarEntryPoint(),
  },
  {
    state: ECONOMIC_CALENDAR_COACH_FILTER,
    screen: 'EconomicCalendarScreen',
    flag: 'economicCalendarCoachFilterSeenFromDevice',
    feature: 'ECONOMIC_CALENDAR_2026_07',
    before: { economicCalendarCoachImpactSeenFromDevice: true },
    shouldSkip: (model) => model.shouldSkipEconomicCalendarFilterCoachMark,
    request: (model) => model.onShowEconomicCalendarFilterCoachMark(),
  },
];

it.each(TIPS)('shows $state once, on its screen, while its feature is on', async (tip) => {
  const { state, screen, flag, feature, before = {}, shouldSkip, request } = tip;
  const { model, place, getSeen } = await open(screen, before);
  // With the control in place beforehand, the request draws the tip and sets its flag in one go.
  place(state);
  expect(shouldSkip(model)).toBe(false);
  request(model);
  expect(model.focused).toEqual(COMPONENT);
  expect(getSeen()).toEqual([...Object.keys(before), flag]);
  model.onPressTooltipDismiss();
  // Nothing is on screen any more, so it is the seen flag alone that refuses this second request.
  request(model);
  expect([model.focused, shouldSkip(model)]).toEqual([null, true]);

  // Each of these breaks one condition: already seen, feature off, another screen, no screen at
  // all and, for a second step, the first step not yet seen.
  const others = [
    await open(screen, { ...before, [flag]: true }),
    await open(screen, before, feature),
    await open('Portfolio', before),
    await open(undefined, before),
    ...(tip.before ? [await open(screen)] : []),
  ];
  for (const other of others) {
    expect(shouldSkip(other.model)).toBe(true);
    request(other.model);
    // The queue is checked rather than focused, which would be null here even for a queued tip,
    // since no control was placed.
    expect(other.model.popOverList).toEqual([]);
  }
});

it.each([
  ['InstrumentTabs', (model: Model) => model.onBellUsed(), PRICE_ALERT_ENTRY_POINT],
  [
    'DiscoveryScreenRefactored',
    (model: Model) => model.onEconomicCalendarButtonUsed(),
    ECONOMIC_CALENDAR_ENTRY_POINT,
  ],
])('on %s shows no tip about a button that the user has found', async (screen, use, state) => {
  const { model, place } = await open(screen);
  const tip = TIPS.find((each) => each.state === state)!;
  expect(tip.shouldSkip(model)).toBe(false);
  use(model);
  // The control is there, so a null focused below means that the request was refused, not that
  // there was nothing to point at.
  place(state);
  tip.request(model);
  expect([model.focused, tip.shouldSkip(model)]).toEqual([null, true]);
});

it('shows the tip that was asked for first, and counts the next as seen only once that is drawn', async () => {
  const { model, place, getSeen } = await open('InstrumentTabs');
  place(PRICE_ALERT_ENTRY_POINT, PRICE_ALERT_VIEW_WIDGET);
  model.onShowPriceAlertEntryPoint();
  model.onPriceAlertCreatedSuccessfully();
  // The state is already queued, so this second call changes nothing and the list keeps one entry
  // for it.
  model.onPriceAlertCreatedSuccessfully();
  expect(model.popOverList).toEqual([PRICE_ALERT_VIEW_WIDGET, PRICE_ALERT_ENTRY_POINT]);
  expect(model.popOverState).toBe(PRICE_ALERT_ENTRY_POINT);
  expect(model.shouldSkipCrosshairTooltipEducation).toBe(true);
  expect(getSeen()).toEqual(['priceAlertEntryPointSeenFromDevice']);
  model.onDismissPopOver();
  expect(model.popOverState).toBe(PRICE_ALERT_VIEW_WIDGET);
  expect(getSeen()).toContain('priceAlertCreatedFromDevice');
});

it('offers a tip again that was left before its control appeared', async () => {
  const { model, goTo, place, getSeen } = await open('InstrumentTabs');
  model.onShowCrosshairTooltipEntryPoint();
  expect([model.popOverState, model.focused]).toEqual([CROSSHAIR_TOOLTIP, null]);
  goTo('Watchlist');
  expect(model.popOverState).toBeNull();
  // This request rebuilds the queue and drops the crosshair tip, whose screen is no longer in
  // front; otherwise that tip would still be waiting on the return.
  model.onShowWatchlistCreateEntryPoint();
  goTo('InstrumentTabs');
  place(CROSSHAIR_TOOLTIP);
  expect([model.focused, getSeen()]).toEqual([null, []]);
  expect(model.shouldSkipCrosshairTooltipEducation).toBe(false);
});

it.each([
  ['its button', (model: Model) => model.onEconomicCalendarDatePickerCoachDismiss()],
  ['a press beside it', (model: Model) => model.onDismissPopOver()],
  ['the back button', (model: Model) => model.onOverrideHardwareBack()],
])('tells two things about the date strip, one after the other, when left by %s', async (_, leave) => {
  const { model, place, getSeen, getDismissals } = await open('EconomicCalendarScreen');
  const getTexts = () => model.focused?.tooltip.strings.title;
  place(ECONOMIC_CALENDAR_COACH_NAVIGATION);
  model.onShowEconomicCalendarNavigationCoachMark();
  expect(getTexts()).toBe('economicCalendar.educationCoachMarks.navigation.title');
  leave(model);
  expect(getTexts()).toBe('economicCalendar.educationCoachMarks.impact.title');
  // The impact flag is set as soon as its tip is drawn, so what holds the filter mark back here is
  // the tip still on screen.
  expect(model.shouldSkipEconomicCalendarFilterCoachMark).toBe(true);
  leave(model);
  expect(model.focused).toBeNull();
  expect(getDismissals()).toEqual([
    'Economic Calendar Navigation Coach Mark',
    'Economic Calendar Impact Coach Mark',
  ]);
  expect(getSeen()).toHaveLength(2);
  expect(model.shouldSkipEconomicCalendarFilterCoachMark).toBe(false);
  // With no tip left to close, the press is not taken.
  expect(model.onOverrideHardwareBack()).toBe(false);
});

it('the way to the calendar closes its own tip, not the first one there', async () => {
  const { model, place, getDismissals } = await open('Discover');
  place(ECONOMIC_CALENDAR_ENTRY_POINT, ECONOMIC_CALENDAR_COACH_NAVIGATION);
  model.onShowEconomicCalendarEntryPoint();
  // Closes the entry point tip, then navigates, which queues the navigation mark. In the other
  // order the dismissal would be tracked under the navigation mark's name.
  model.onEconomicCalendarEntryPointPrimaryPress();
  expect(getDismissals()).toEqual(['Economic Calendar Entry Point']);
  expect(model.popOverState).toBe(ECONOMIC_CALENDAR_COACH_NAVIGATION);
});
