/*
 * Decides between dark and light from two observed values, the user's stored choice and the
 * phone's setting. The constructor reads both before it makes them observable, then follows the
 * phone's changes.
 */
import { actionBound, computed, makeObservable, observable, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import type { AppearanceService } from '#/platform/device/AppearanceService';
import type { PersistStorage } from '#/state/MmkvStorage';

type Dependencies = { appearanceService: Pick<AppearanceService, 'isDark' | 'subscribe'> };

/** Dark or light: as the user chose, else as the phone is set. */
export class ThemeStore {
  private readonly storage: PersistStorage<boolean>;
  private chosen: boolean | undefined;
  private system: boolean;

  constructor({ appearanceService }: Dependencies, { storage }: { storage: PersistStorage<boolean> }) {
    this.storage = storage;
    this.system = appearanceService.isDark;
    this.chosen = this.readChoice();
    // The type argument names the private fields, which the compiler would otherwise refuse as
    // keys.
    makeObservable<this, 'chosen' | 'system'>(this, {
      chosen: observable,
      system: observable,
      isDark: computed,
      toggleTheme: actionBound,
    });
    appearanceService.subscribe(() =>
      runInAction(() => {
        this.system = appearanceService.isDark;
      }),
    );
  }

  get isDark(): boolean {
    // With `||` a choice of light, which is false, would lose to a phone set to dark.
    return this.chosen ?? this.system;
  }

  /**
   * Sets the theme that is passed in, whatever the current one is: two calls with true leave it
   * dark. The choice is stored too, for the next start.
   */
  toggleTheme(dark: boolean): void {
    this.chosen = dark;
    this.storage.setSync(dark);
  }

  /**
   * A failed read, or a stored value that is not a boolean, counts as no choice, so the phone's
   * setting applies.
   */
  private readChoice(): boolean | undefined {
    try {
      const stored = this.storage.getSync();
      return typeof stored === 'boolean' ? stored : undefined;
    } catch (error) {
      logger.warn('[ThemeStore] failed to read the chosen theme', error);
      return undefined;
    }
  }
}
