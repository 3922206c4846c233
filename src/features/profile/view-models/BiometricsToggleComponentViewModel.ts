/*
 * Drives the biometrics switch: a press goes through onToggle to change, which picks a request to
 * the biometrics store by the present status. The switch's value is read from that store and never
 * set here, so a refusal leaves it where it was. Afterwards the new status decides whether the
 * sheet opens, and an error ends in a log entry and a message to the user.
 */
import { actionBound, makeObservable, observable } from 'mobx';
import type { BiometricsStore } from '#/features/auth/stores/BiometricsStore';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { logger } from '#/logging/logger';
import { type SettingFailureStores, showSettingError } from '../logic/changeSetting';

export type BiometricsToggleDependencies = SettingFailureStores & {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly authStore: { readonly isAuthorized: boolean };
  readonly biometricsStore: Pick<
    BiometricsStore,
    | 'isBiometricsSupported'
    | 'status'
    | 'requestBiometricsPermission'
    | 'turnOffBiometrics'
    | 'turnOnBiometrics'
  >;
};

/** The switch that guards the app by fingerprint or face. It moves only when the phone has recognised the user. */
export class BiometricsToggleComponentViewModel {
  showBiometricsModal = false;

  /**
   * Not observable, as no view reads it. It is set before the first await, so a second tap finds
   * it true.
   */
  private isAsking = false;
  private readonly dependencies: BiometricsToggleDependencies;

  constructor(dependencies: BiometricsToggleDependencies) {
    this.dependencies = dependencies;
    // The getters below are left out: they keep no copy and read the stores whenever they are
    // asked.
    makeObservable(this, {
      showBiometricsModal: observable,
      setShowBiometricsModal: actionBound,
      onCloseBiometricsModal: actionBound,
    });
  }

  get isToggleVisible(): boolean {
    const { authStore, biometricsStore } = this.dependencies;
    return authStore.isAuthorized && biometricsStore.isBiometricsSupported;
  }

  get toggleValue(): boolean {
    return this.dependencies.biometricsStore.status === 'ON';
  }

  /**
   * An action of its own, because onToggle calls it after an await, when a surrounding action
   * would already have ended.
   */
  setShowBiometricsModal(value: boolean): void {
    this.showBiometricsModal = value;
  }

  onCloseBiometricsModal(): void {
    this.setShowBiometricsModal(false);
  }

  readonly onToggle = async (): Promise<void> => {
    if (this.isAsking) return;
    this.isAsking = true;
    try {
      await this.change();
      // The phone has nothing to recognise the user by. Its settings are the way on.
      if (this.dependencies.biometricsStore.status === 'UNDETERMINED') this.setShowBiometricsModal(true);
    } catch (error) {
      logger.error('[BiometricsToggleComponentViewModel] The phone could not ask', error);
      showSettingError(this.dependencies);
    } finally {
      // Runs after success and failure alike. Without it, one error would leave the switch dead
      // for the life of this view model.
      this.isAsking = false;
    }
  };

  private async change(): Promise<void> {
    const { biometricsStore } = this.dependencies;
    const { status } = biometricsStore;
    // Without a status the user has not been asked yet, so this path requests permission and
    // tracks nothing.
    if (!status) await biometricsStore.requestBiometricsPermission();
    else if (status === 'ON') {
      await biometricsStore.turnOffBiometrics();
      // Reached unless the store throws, so a refusal that leaves the status at 'ON' is tracked as
      // well.
      this.track('Biometrics Toggle Off');
    } else {
      // Also when nothing was set up so far: the user may come from the phone's settings.
      await biometricsStore.turnOnBiometrics();
      // Reads the status afresh, since the local one dates from before the request. From 'OFF' to
      // 'UNDETERMINED' nothing is tracked, and onToggle opens the sheet instead.
      if (biometricsStore.status !== 'UNDETERMINED') this.track('Biometrics Toggle On');
    }
  }

  private track(linkText: string): void {
    this.dependencies.analyticsStore.track('Button Clicked', {
      link_text: linkText,
      location: 'Profile Overview',
      type: 'Toggle',
    });
  }
}
