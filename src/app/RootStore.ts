import { compareShallow, computed, makeObservable, observableRef, reaction, runInAction } from 'mobx';
import { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import { ConnectorUrlManagerStore } from '#/features/accounts/stores/ConnectorUrlManagerStore';
import { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import { LocaleStore } from '#/localisation/LocaleStore';
import { NavigationStore } from '#/navigation/NavigationStore';
import { ConfigStore } from '#/network/config/ConfigStore';
import { env } from '#/network/config/env';
import { NetworkStore } from '#/network/NetworkStore';
import { AppearanceService } from '#/platform/AppearanceService';
import { appVersionProvider } from '#/platform/appVersionProvider';
import type { KeyValueStore } from '#/platform/KeyValueStore';
import { openKeyValueStore } from '#/platform/openKeyValueStore';
import { reloadApp } from '#/platform/reloadApp';
import { InitializerStore } from '#/state/InitializerStore';
import { initWithBenchmarkSettled } from '#/state/initWithBenchmarkSettled';
import { MmkvStorage } from '#/state/MmkvStorage';
import { ThemeStore } from '#/ui-kit/theme/ThemeStore';
import { ForegroundStore } from './ForegroundStore';

/**
 * The composition root: every app-wide store, built once in this order, each handed what it needs. A member
 * that needs a later one gets a function that reads it when called. No constructor may call `getRootStore`.
 */
export class RootStore {
  readonly configStore: ConfigStore;
  readonly localeStore: LocaleStore;
  readonly navigationStore: NavigationStore;
  readonly initializer: InitializerStore;
  readonly authStore: MobileAuthStore;
  readonly connectorUrlManagerStore: ConnectorUrlManagerStore;
  readonly activeTradingAccountStore: ActiveTradingAccountStore;
  readonly networkStore: NetworkStore;
  readonly themeStore: ThemeStore;
  /** The stores of the current account. Replaced as a whole. */
  foregroundStore: ForegroundStore;

  constructor() {
    this.configStore = new ConfigStore({ getConfig: () => env });
    this.localeStore = new LocaleStore();
    this.navigationStore = new NavigationStore();
    this.initializer = new InitializerStore(() => this.startMembers(), { name: 'RootStore' });
    this.authStore = new MobileAuthStore({ reloadApp });
    this.connectorUrlManagerStore = new ConnectorUrlManagerStore(this);
    this.activeTradingAccountStore = new ActiveTradingAccountStore();
    this.networkStore = new NetworkStore(this, { appVersionProvider });
    this.themeStore = new ThemeStore(
      { appearanceService: new AppearanceService() },
      { storage: new MmkvStorage({ instance: openKeyValueStore('theme-store'), key: 'theme-key' }) },
    );
    this.foregroundStore = new ForegroundStore(this);
    makeObservable(this, {
      foregroundStore: observableRef,
      tradingAccountLevelMmkv: computed({ keepAlive: true }),
      userLevelMmkv: computed({ keepAlive: true }),
      deviceLevelMmkv: computed({ keepAlive: true }),
    });
  }

  get tradingAccountLevelMmkv(): KeyValueStore {
    const accountId = this.activeTradingAccountStore.activeAccountId;
    return openKeyValueStore(accountId ? `${accountId}-account` : 'default');
  }

  get userLevelMmkv(): KeyValueStore {
    return openKeyValueStore(this.authStore.userId ? `${this.authStore.userId}-user` : 'default');
  }

  get deviceLevelMmkv(): KeyValueStore {
    return openKeyValueStore('device');
  }

  private startMembers() {
    this.replaceForegroundStoreOnChange();
    return initWithBenchmarkSettled('RootStore', [this.authStore.initializer]);
  }

  /** Lasts as long as the process. A new connector token alone replaces nothing. */
  private replaceForegroundStoreOnChange(): void {
    reaction(
      () => [
        this.connectorUrlManagerStore.connectorDetails?.url,
        this.connectorUrlManagerStore.connectorDetails?.wsUrl,
        this.activeTradingAccountStore.activeAccountId,
      ],
      () => {
        const next = new ForegroundStore(this);
        runInAction(() => {
          this.foregroundStore = next;
        });
      },
      { equals: compareShallow },
    );
  }
}
