/*
 * Remembers in one persisted record which tips were shown, and offers each flag as a getter and a
 * setter. The initializer loads the record into currentValue, which the getters read. A setter
 * merges its flag into currentValue and writes the whole record back. The initializer therefore
 * has to run before the first setter, or the defaults would be written over what was stored.
 */
import { makeObservable, observableRef, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';

export const EDUCATION_KEY = 'education-key';

/**
 * These keys are also the names in the stored record, so renaming one makes its tip count as new
 * again.
 */
const NOTHING_SEEN = {
  priceAlertEntryPointSeenFromDevice: false,
  /** Whether the tip has been shown, not only whether there was an alert. */
  priceAlertCreatedFromDevice: false,
  crosshairTooltipSeenFromDevice: false,
  watchlistCreateEntryPointSeenFromDevice: false,
  watchlistManagementEntryPointSeenFromDevice: false,
  economicCalendarEntryPointSeenFromDevice: false,
  economicCalendarCoachNavigationSeenFromDevice: false,
  economicCalendarCoachImpactSeenFromDevice: false,
  economicCalendarCoachFilterSeenFromDevice: false,
};

export type EducationSeenFlags = typeof NOTHING_SEEN;

/**
 * Partial, since a stored record may lack flags that were added after it was written.
 */
type Parameters = { storage: PersistStorage<Partial<EducationSeenFlags>> };

/** Which tips this device has shown, whoever used it. */
export class EducationStore {
  /**
   * Only the reference is observed, so a change needs a new object; assigning to a property inside
   * it would notify nobody.
   */
  currentValue: Partial<EducationSeenFlags> = NOTHING_SEEN;

  readonly params: Parameters;

  constructor(params: Parameters) {
    this.params = params;
    makeObservable(this, { currentValue: observableRef });
  }

  readonly initializer = new InitializerStore(
    () => {
      try {
        // An empty storage gives no record, and every flag then starts as false.
        this.replace(this.params.storage.getSync() ?? NOTHING_SEEN);
      } catch (error) {
        // The error ends here, so initialization still completes and the defaults stay in place.
        logger.warn('[EducationStore] The record is not readable, so all tips count as new', error);
      }
    },
    { name: 'EducationStore' },
  );

  /**
   * createSetter lives on the prototype, so field initializers can already call it. The arrow
   * functions it returns keep their store when passed around as callbacks.
   */
  readonly setHasSeenCrosshairTooltip = this.createSetter('crosshairTooltipSeenFromDevice');
  readonly setHasSeenPriceAlerts = this.createSetter('priceAlertEntryPointSeenFromDevice');
  readonly setHasCreatePriceAlerts = this.createSetter('priceAlertCreatedFromDevice');
  readonly setHasSeenWatchlistCreateEntryPoint = this.createSetter('watchlistCreateEntryPointSeenFromDevice');
  readonly setHasSeenWatchlistManagementEntryPoint = this.createSetter(
    'watchlistManagementEntryPointSeenFromDevice',
  );
  readonly setHasSeenEconomicCalendarEntryPoint = this.createSetter(
    'economicCalendarEntryPointSeenFromDevice',
  );
  readonly setHasSeenEconomicCalendarCoachNavigation = this.createSetter(
    'economicCalendarCoachNavigationSeenFromDevice',
  );
  readonly setHasSeenEconomicCalendarCoachImpact = this.createSetter(
    'economicCalendarCoachImpactSeenFromDevice',
  );
  readonly setHasSeenEconomicCalendarCoachFilter = this.createSetter(
    'economicCalendarCoachFilterSeenFromDevice',
  );

  /**
   * Goes through currentValue at each read, so a MobX observer that uses a getter updates after
   * loading and after each setter.
   */
  get crosshairTooltipSeenFromDevice(): boolean {
    return this.hasSeen('crosshairTooltipSeenFromDevice');
  }

  get priceAlertEntryPointSeenFromDevice(): boolean {
    return this.hasSeen('priceAlertEntryPointSeenFromDevice');
  }

  get priceAlertCreatedFromDevice(): boolean {
    return this.hasSeen('priceAlertCreatedFromDevice');
  }

  get watchlistCreateEntryPointSeenFromDevice(): boolean {
    return this.hasSeen('watchlistCreateEntryPointSeenFromDevice');
  }

  get watchlistManagementEntryPointSeenFromDevice(): boolean {
    return this.hasSeen('watchlistManagementEntryPointSeenFromDevice');
  }

  get economicCalendarEntryPointSeenFromDevice(): boolean {
    return this.hasSeen('economicCalendarEntryPointSeenFromDevice');
  }

  get economicCalendarCoachNavigationSeenFromDevice(): boolean {
    return this.hasSeen('economicCalendarCoachNavigationSeenFromDevice');
  }

  get economicCalendarCoachImpactSeenFromDevice(): boolean {
    return this.hasSeen('economicCalendarCoachImpactSeenFromDevice');
  }

  get economicCalendarCoachFilterSeenFromDevice(): boolean {
    return this.hasSeen('economicCalendarCoachFilterSeenFromDevice');
  }

  /** Observers see the change before it is written. Rejects when the write fails. */
  async updateStore(partial: Partial<EducationSeenFlags>): Promise<void> {
    // The spread also carries along keys this class does not know: {later: 1} plus a new flag
    // keeps later.
    const value = { ...this.currentValue, ...partial };
    // There is no await before this, so a caller reads the new flag right after the call. If the
    // write then throws, the flag stays set in memory.
    this.replace(value);
    this.params.storage.setSync(value);
  }

  /**
   * The computed key makes a record of one flag, such as {crosshairTooltipSeenFromDevice: true},
   * and leaves the others to the merge.
   */
  private createSetter(flag: keyof EducationSeenFlags) {
    return (value: boolean): Promise<void> => this.updateStore({ [flag]: value });
  }

  private hasSeen(flag: keyof EducationSeenFlags): boolean {
    // A flag absent from the loaded record counts as not seen.
    return this.currentValue[flag] ?? false;
  }

  /**
   * Loading and updating both assign through here, so that each change of the observable happens
   * inside a MobX action.
   */
  private replace(value: Partial<EducationSeenFlags>): void {
    runInAction(() => {
      this.currentValue = value;
    });
  }
}
