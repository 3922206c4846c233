/*
 * Keeps a queue of the education tips that screens ask for, picks the one to draw on the current
 * screen, and records it as seen once it is really drawn. A request passes a shouldSkip getter, in
 * most cases, and then show, which queues the state and holds a callback for its seen flag. The
 * callback runs when the tip is at the head of the queue and its control has been laid out,
 * whichever comes last. Leaving a tip tracks it, takes it off the queue and lets the next one
 * count as seen. Seen flags live in EducationStore; the queue, the callbacks and the registry of
 * controls live only here.
 */
import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { type EducationState, EducationStates as States } from '../logic/EducationStates';
import { EDUCATION_STATE_SCREENS, TRACKED_TIPS } from '../logic/educationTips';
import type { EducationTooltip, FocusedComponent } from '../logic/FocusedComponent';
import type { EducationStore } from '../stores/EducationStore';

type Dependencies = {
  /**
   * Taken whole, since flags, setters and the initializer are all used; the other stores are
   * narrowed to the members read here, so small objects can fill them.
   */
  readonly educationStore: EducationStore;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly priceAlertStore: { readonly isFeatureEnabled: boolean };
  readonly navigationStore: Pick<NavigationStore, 'currentScreenName'>;
  readonly localeStore: Pick<LocaleStore, 't'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToEconomicCalendarScreen'>;
};

/**
 * 'actionButton' is the button in the tooltip; 'dismiss' covers a press beside it and the hardware
 * back button, which share onDismissPopOver.
 */
export type DismissKind = 'actionButton' | 'dismiss';

/**
 * Typed as a Record over DismissKind, so a new kind without a text does not compile.
 */
const DISMISS_LINK_TEXTS: Readonly<Record<DismissKind, string>> = {
  actionButton: 'Education tooltip - action button',
  dismiss: 'Education tooltip - dismiss',
};

/** Notes that a tip has been seen. */
type SeenCallback = (value: true) => Promise<void>;

/** Decides which tip is on screen. One shows at a time, and each once for a device. */
export class EducationViewModel {
  /** What screens have asked for, the newest first. */
  popOverList: readonly EducationState[] = [];
  /** Not kept over a restart. */
  hasCreatePriceAlert = false;
  /**
   * Where each tip's control is; null means that it was there and has gone. Tracked by reference,
   * so a change needs a new Map: setting an entry in place would redraw nothing.
   */
  focusedComponentsRegistry: ReadonlyMap<EducationState, FocusedComponent | null> = new Map();

  /**
   * Setters for queued tips that have not been drawn yet. An entry goes when the tip is drawn,
   * dismissed or dropped from the queue, so none runs for a tip nobody saw.
   */
  private readonly pendingSeenCallbacks = new Map<EducationState, SeenCallback>();
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    // The second type argument lets the private show be named here. The shouldSkip getters are not
    // listed, so they are worked out afresh on each read.
    makeObservable<this, 'show'>(this, {
      popOverList: observableRef,
      hasCreatePriceAlert: observable,
      focusedComponentsRegistry: observableRef,
      popOverState: computed,
      focused: computed,
      economicCalendarDatePickerCoachTooltip: computed,
      economicCalendarFilterCoachTooltip: computed,
      setPopOverState: actionBound,
      show: actionBound,
      tooltipDismiss: actionBound,
      onLayoutFocusedComponent: actionBound,
      onUpdateFocusedComponentGeometry: actionBound,
      onHasCreatePriceAlert: actionBound,
      onShowEconomicCalendarNavigationCoachMark: actionBound,
      onEconomicCalendarDatePickerCoachDismiss: actionBound,
      onDismissPopOver: actionBound,
    });
  }

  /** Not before it is known what the device has seen. */
  get isEducationFeatureOn(): boolean {
    // A request made before the store is inited is dropped, not put off: setPopOverState sees the
    // feature as off and empties the queue.
    const { educationStore, featureFlagsStore } = this.stores;
    return educationStore.initializer.isInited && !!featureFlagsStore.get('EDUCATION_2025_11').payload;
  }

  get isEducationForPriceAlertsOn(): boolean {
    return this.stores.priceAlertStore.isFeatureEnabled && this.isEducationFeatureOn;
  }

  get isEducationForWatchlistsOn(): boolean {
    return this.isEducationFeatureOn;
  }

  get isEducationForEconomicCalendarOn(): boolean {
    return (
      !!this.stores.featureFlagsStore.get('ECONOMIC_CALENDAR_2026_07').payload && this.isEducationFeatureOn
    );
  }

  /** The tip that has waited longest on the screen in front. */
  get popOverState(): EducationState | null {
    // The list has the newest first, so findLast gives the oldest: for [PRICE_ALERT_VIEW_WIDGET,
    // PRICE_ALERT_ENTRY_POINT] on a screen that suits both, the entry point shows. States of other
    // screens are passed over even before they are dropped.
    return this.popOverList.findLast((state) => this.isStateValidForCurrentScreen(state)) ?? null;
  }

  /** What the overlay draws: nothing while the tip's control is not on screen. */
  get focused(): FocusedComponent | null {
    const state = this.popOverState;
    // An entry that was never set and one set to null both end as null in the return below.
    const component = state && this.isEducationFeatureOn && this.focusedComponentsRegistry.get(state);
    return component ? { ...component, tooltip: this.resolveFocusedTooltip(state, component.tooltip) } : null;
  }

  get shouldSkipCrosshairTooltipEducation(): boolean {
    // The check for another tip means that this one does not queue behind it; it must be asked for
    // again once the screen is free.
    return (
      this.stores.educationStore.crosshairTooltipSeenFromDevice ||
      !this.isEducationFeatureOn ||
      this.hasPopOverForCurrentScreen() ||
      !this.isStateValidForCurrentScreen(States.CROSSHAIR_TOOLTIP)
    );
  }

  get shouldSkipEntryPointEducation(): boolean {
    return (
      this.stores.educationStore.priceAlertEntryPointSeenFromDevice ||
      !this.isEducationForPriceAlertsOn ||
      this.hasPopOverForCurrentScreen() ||
      !this.isStateValidForCurrentScreen(States.PRICE_ALERT_ENTRY_POINT)
    );
  }

  get shouldSkipWatchlistCreateEntryPointEducation(): boolean {
    // There is no check for another tip here, so this one may wait in the queue behind it.
    return (
      this.stores.educationStore.watchlistCreateEntryPointSeenFromDevice ||
      !this.isEducationForWatchlistsOn ||
      !this.isStateValidForCurrentScreen(States.WATCHLIST_CREATE_NEW)
    );
  }

  /** The second step of two. */
  get shouldSkipWatchlistManagementEntryPointEducation(): boolean {
    const { educationStore } = this.stores;
    return (
      educationStore.watchlistManagementEntryPointSeenFromDevice ||
      !educationStore.watchlistCreateEntryPointSeenFromDevice ||
      !this.isEducationForWatchlistsOn ||
      this.hasPopOverForCurrentScreen() ||
      !this.isStateValidForCurrentScreen(States.WATCHLIST_MANAGE_ALL)
    );
  }

  get shouldSkipEconomicCalendarEntryPointEducation(): boolean {
    return (
      this.stores.educationStore.economicCalendarEntryPointSeenFromDevice ||
      !this.isEducationForEconomicCalendarOn ||
      !this.isStateValidForCurrentScreen(States.ECONOMIC_CALENDAR_ENTRY_POINT)
    );
  }

  /** The date strip has two tips, one after the other. */
  get shouldSkipEconomicCalendarNavigationCoachMark(): boolean {
    const { educationStore } = this.stores;
    // Skipped only when both flags are set. With navigation seen and impact not, the mark is still
    // due, and the next showing is the impact one.
    return (
      (educationStore.economicCalendarCoachNavigationSeenFromDevice &&
        educationStore.economicCalendarCoachImpactSeenFromDevice) ||
      !this.isEducationForEconomicCalendarOn ||
      !this.isStateValidForCurrentScreen(States.ECONOMIC_CALENDAR_COACH_NAVIGATION)
    );
  }

  get shouldSkipEconomicCalendarFilterCoachMark(): boolean {
    const { educationStore } = this.stores;
    // Waits for the impact tip of the date strip. That flag is set while the impact tip is still
    // up, so the check for a tip on screen is what keeps the filter mark back until it is left.
    return (
      educationStore.economicCalendarCoachFilterSeenFromDevice ||
      !educationStore.economicCalendarCoachImpactSeenFromDevice ||
      !this.isEducationForEconomicCalendarOn ||
      this.hasPopOverForCurrentScreen() ||
      !this.isStateValidForCurrentScreen(States.ECONOMIC_CALENDAR_COACH_FILTER)
    );
  }

  get economicCalendarDatePickerCoachTooltip(): EducationTooltip {
    // The impact flag is set as the second tip is drawn, so it tells the showings apart: false
    // gives the navigation texts, true the impact texts for as long as that tip stays up.
    const { economicCalendarCoachImpactSeenFromDevice } = this.stores.educationStore;
    const variant = economicCalendarCoachImpactSeenFromDevice ? 'impact' : 'navigation';
    return {
      strings: this.getCalendarStrings(variant),
      tongueSide: 'top',
      tooltipAlignment: 'center',
      testId: `economicCalendar.education.${variant}`,
    };
  }

  get economicCalendarFilterCoachTooltip(): EducationTooltip {
    return { strings: this.getCalendarStrings('filter'), tongueSide: 'top', tooltipAlignment: 'end' };
  }

  readonly isStateValidForCurrentScreen = (state: EducationState): boolean => {
    const { currentScreenName } = this.stores.navigationStore;
    // A state can belong to several screens; with no screen name nothing is valid.
    return currentScreenName !== undefined && EDUCATION_STATE_SCREENS[state].includes(currentScreenName);
  };

  readonly hasPopOverForCurrentScreen = (): boolean => this.popOverState !== null;

  /** Whether the tip has joined the queue. Those of screens that the user has left drop out of it. */
  setPopOverState(state: EducationState): boolean {
    // With the feature off the whole queue is emptied.
    const kept = this.isEducationFeatureOn ? this.popOverList.filter(this.isStateValidForCurrentScreen) : [];
    // A dropped tip loses its callback too, so laying out its control later cannot mark it as
    // seen, and it can be offered again.
    for (const left of this.popOverList) if (!kept.includes(left)) this.pendingSeenCallbacks.delete(left);
    // A state that is already queued keeps its place and gives false, so repeated requests neither
    // double it nor move it.
    const isAdded =
      this.isEducationFeatureOn && this.isStateValidForCurrentScreen(state) && !kept.includes(state);
    this.popOverList = isAdded ? [state, ...kept] : kept;
    return isAdded;
  }

  readonly onShowCrosshairTooltipEntryPoint = (): void => {
    if (!this.shouldSkipCrosshairTooltipEducation)
      this.show(States.CROSSHAIR_TOOLTIP, this.stores.educationStore.setHasSeenCrosshairTooltip);
  };

  readonly onShowPriceAlertEntryPoint = (): void => {
    if (!this.shouldSkipEntryPointEducation)
      this.show(States.PRICE_ALERT_ENTRY_POINT, this.stores.educationStore.setHasSeenPriceAlerts);
  };

  /** For the card with the alerts, once the user has made one and the card is in sight. */
  readonly onPriceAlertCreatedSuccessfully = (): void =>
    this.show(States.PRICE_ALERT_VIEW_WIDGET, this.stores.educationStore.setHasCreatePriceAlerts);

  readonly onShowWatchlistCreateEntryPoint = (): void => {
    if (!this.shouldSkipWatchlistCreateEntryPointEducation)
      this.show(States.WATCHLIST_CREATE_NEW, this.stores.educationStore.setHasSeenWatchlistCreateEntryPoint);
  };

  readonly onShowWatchlistManagementEntryPoint = (): void => {
    if (!this.shouldSkipWatchlistManagementEntryPointEducation)
      this.show(
        States.WATCHLIST_MANAGE_ALL,
        this.stores.educationStore.setHasSeenWatchlistManagementEntryPoint,
      );
  };

  readonly onShowEconomicCalendarEntryPoint = (): void => {
    if (!this.shouldSkipEconomicCalendarEntryPointEducation)
      this.show(
        States.ECONOMIC_CALENDAR_ENTRY_POINT,
        this.stores.educationStore.setHasSeenEconomicCalendarEntryPoint,
      );
  };

  onShowEconomicCalendarNavigationCoachMark(): void {
    if (this.shouldSkipEconomicCalendarNavigationCoachMark) return;
    const { educationStore } = this.stores;
    // Both showings use one state and differ in the flag they set. While the first is still up,
    // another request is stopped by the duplicate check in setPopOverState, so the second can
    // start only after the first is dismissed.
    this.show(
      States.ECONOMIC_CALENDAR_COACH_NAVIGATION,
      educationStore.economicCalendarCoachNavigationSeenFromDevice
        ? educationStore.setHasSeenEconomicCalendarCoachImpact
        : educationStore.setHasSeenEconomicCalendarCoachNavigation,
    );
  }

  readonly onShowEconomicCalendarFilterCoachMark = (): void => {
    if (!this.shouldSkipEconomicCalendarFilterCoachMark)
      this.show(
        States.ECONOMIC_CALENDAR_COACH_FILTER,
        this.stores.educationStore.setHasSeenEconomicCalendarCoachFilter,
      );
  };

  onHasCreatePriceAlert(value: boolean): void {
    this.hasCreatePriceAlert = value;
  }

  /** The control of a tip is in place, or it has gone. */
  onLayoutFocusedComponent(state: EducationState, component: FocusedComponent | null): void {
    // The registry must be updated first, for markSeenIfVisible reads focused, which depends on
    // it.
    this.onUpdateFocusedComponentGeometry(state, component);
    this.markSeenIfVisible(state);
  }

  /**
   * Changes where the tip points without marking anything as seen; onLayoutFocusedComponent does
   * both.
   */
  onUpdateFocusedComponentGeometry(state: EducationState, component: FocusedComponent | null): void {
    // Copies the Map so that observers see a new reference.
    this.focusedComponentsRegistry = new Map(this.focusedComponentsRegistry).set(state, component);
  }

  /**
   * The date strip registers one tooltip but has two texts in turn, so its tooltip is worked out
   * here; other tips are drawn with the one registered for them.
   */
  readonly resolveFocusedTooltip = (state: EducationState, tooltip: EducationTooltip): EducationTooltip =>
    state === States.ECONOMIC_CALENDAR_COACH_NAVIGATION
      ? this.economicCalendarDatePickerCoachTooltip
      : tooltip;

  /** Whoever has found the bell needs no tip about it. */
  readonly onBellUsed = (): void =>
    this.noteSeen(States.PRICE_ALERT_ENTRY_POINT, this.stores.educationStore.setHasSeenPriceAlerts);

  readonly onEconomicCalendarButtonUsed = (): void =>
    this.noteSeen(
      States.ECONOMIC_CALENDAR_ENTRY_POINT,
      this.stores.educationStore.setHasSeenEconomicCalendarEntryPoint,
    );

  readonly onPressTooltipDismiss = (): void => this.tooltipDismiss('actionButton');

  /** The tip goes first, or the one of the next screen would go in its place. */
  readonly onEconomicCalendarEntryPointPrimaryPress = (): void => {
    this.tooltipDismiss('actionButton');
    this.stores.appNavigationStore.navigateToEconomicCalendarScreen();
  };

  /**
   * As one action, the dismissal and the next request reach observers together, with no empty
   * moment between the two tips. After the second tip the request is skipped and the strip is
   * done.
   */
  onEconomicCalendarDatePickerCoachDismiss(): void {
    this.tooltipDismiss('actionButton');
    this.onShowEconomicCalendarNavigationCoachMark();
  }

  /** A press beside the tooltip. */
  onDismissPopOver(): void {
    // Read before the dismissal, after which popOverState may already be another tip.
    const state = this.popOverState;
    this.tooltipDismiss('dismiss');
    if (state === States.ECONOMIC_CALENDAR_COACH_NAVIGATION) this.onShowEconomicCalendarNavigationCoachMark();
  }

  /** Whether there was a tip to close. */
  readonly onOverrideHardwareBack = (): boolean => {
    // False leaves the press to the rest of the app.
    if (!this.popOverState) return false;
    this.onDismissPopOver();
    return true;
  };

  tooltipDismiss(kind: DismissKind): void {
    const state = this.popOverState;
    if (!state) return;
    // Looked up while the tip is still the current one, before the queue moves on.
    const { name, location } = this.getTracked(state);
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: DISMISS_LINK_TEXTS[kind],
      selected_name: name,
      location,
    });
    this.popOverList = this.popOverList.filter((other) => other !== state);
    this.pendingSeenCallbacks.delete(state);
    // The next tip's control may have been laid out long ago and will send no new event, so it has
    // to be marked here.
    if (this.popOverState) this.markSeenIfVisible(this.popOverState);
  }

  private show(state: EducationState, onSeen: SeenCallback): void {
    // Stopping here also protects the callback already held. Without it, asking for the date strip
    // while its first tip is up would store the impact setter, and the next layout would mark
    // impact as seen and swap the text.
    if (!this.setPopOverState(state)) return;
    this.pendingSeenCallbacks.set(state, onSeen);
    this.markSeenIfVisible(state);
  }

  /** A tip counts as seen when it is drawn, however it is left. */
  private markSeenIfVisible(state: EducationState): void {
    const onSeen = this.pendingSeenCallbacks.get(state);
    // Three things must hold: a callback is waiting, something is drawn, and it is this tip. A tip
    // queued behind another keeps its callback for later.
    if (!onSeen || !this.focused || this.popOverState !== state) return;
    // Removed before it is used, so later layouts of the same showing do not write again.
    this.pendingSeenCallbacks.delete(state);
    this.noteSeen(state, onSeen);
  }

  private noteSeen(state: EducationState, onSeen: SeenCallback): void {
    // A failed write is only logged, so the caller goes on as usual.
    onSeen(true).catch((error) => {
      logger.warn(`[EducationViewModel] ${state} may show again, for it could not be noted as seen`, error);
    });
  }

  private getTracked(state: EducationState) {
    // Both date strip tips carry the same state, so the impact flag picks the name: false tracks
    // the navigation mark, true the impact mark.
    const isSecondShowing =
      state === States.ECONOMIC_CALENDAR_COACH_NAVIGATION &&
      this.stores.educationStore.economicCalendarCoachImpactSeenFromDevice;
    return TRACKED_TIPS[isSecondShowing ? States.ECONOMIC_CALENDAR_COACH_IMPACT : state];
  }

  private getCalendarStrings(variant: 'navigation' | 'impact' | 'filter'): EducationTooltip['strings'] {
    // t is taken off the store and called by itself, so it must not rely on this.
    const { t } = this.stores.localeStore;
    // The const assertion keeps the key as a union of literals instead of a plain string, so t can
    // check it.
    const texts = `economicCalendar.educationCoachMarks.${variant}` as const;
    return {
      title: t(`${texts}.title`),
      description: t(`${texts}.description`),
      dismissButton: t(`${texts}.primaryButton`),
    };
  }
}
