/*
 * Backs the settings screen: it shows the values held by the stores and passes changes on to them.
 * The only state of its own is the visibility of the one-tap trading modal, next to a request for
 * the password page and the child view models for biometrics and language. Switches go through
 * shared helpers that save the setting, and the screen shows the new value once the store has it.
 * One-tap trading differs by direction: turning it off saves at once, turning it on first asks for
 * consent in the modal.
 */
import { actionBound, makeObservable, observable } from 'mobx';
import { isSignedIn } from '#/features/auth/logic/isSignedIn';
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import { menuURLTypes } from '#/features/client-area/logic/clientAreaPaths';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { getLanguageChoice, openLanguageSettings } from '#/features/language/logic/languageChoice';
import {
  type LanguagePickerDependencies,
  LanguagePickerViewModel,
} from '#/features/language/view-models/LanguagePickerViewModel';
import type { PortfolioSettingsStore } from '#/features/trading/stores/PortfolioSettingsStore';
import type { TradingSettingsStore } from '#/features/trading/stores/TradingSettingsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { type LanguageName, langCodeToLanguageName } from '#/localisation/logic/languages';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { RequestStore } from '#/state/RequestStore';
import type { ThemeStore } from '#/ui-kit/theme/ThemeStore';
import { changeSetting } from '../logic/changeSetting';
import { type OneTapTradingStores, saveOneTapTrading } from '../logic/saveOneTapTrading';
import {
  BiometricsToggleComponentViewModel,
  type BiometricsToggleDependencies,
} from './BiometricsToggleComponentViewModel';

type Dependencies = BiometricsToggleDependencies &
  LanguagePickerDependencies &
  OneTapTradingStores & {
    readonly appNavigationStore: Pick<
      AppNavigationStore,
      'navigateBack' | 'navigateToWebView' | 'openLanguageSettings'
    >;
    readonly authStore: Pick<MobileAuthStore, 'isAuthorized' | 'hasPendingSessionRecovery'>;
    readonly localeStore: Pick<LocaleStore, 'locale' | 'strings'>;
    readonly portfolioSettingsStore: Pick<PortfolioSettingsStore, 'isMasked' | 'setMasking'>;
    readonly themeStore: Pick<ThemeStore, 'isDark' | 'toggleTheme'>;
    readonly tradingSettingsStore: Pick<
      TradingSettingsStore,
      'hasActiveAccount' | 'isOneClickTradingEnabled' | 'setOneClickTradingRequestStore'
    >;
  };

const SCREEN = 'Profile Menu - Settings Screen';
const ONE_TAP_TRADING = 'One tap trading';

/** The newer settings. Every switch shows what its store holds. */
export class ProfileMenuSettingsViewModel {
  isOneTapTradingModalVisible = false;

  readonly biometricsVM: BiometricsToggleComponentViewModel;
  readonly languagePickerVM: LanguagePickerViewModel;

  private readonly dependencies: Dependencies;
  /**
   * Loads the profile page with the password modal named in its query. The request's loading flag
   * also blocks further presses.
   */
  private readonly changePasswordRequest = new RequestStore<unknown>(
    () => launchSca({ pathname: menuURLTypes.viewProfile, searchParams: { 'modals[0]': 'ChangePassword' } }),
    { onError: (error) => logger.error('[ProfileMenuSettingsViewModel] launchSca error:', error) },
  );

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    this.biometricsVM = new BiometricsToggleComponentViewModel(dependencies);
    this.languagePickerVM = new LanguagePickerViewModel(dependencies);
    // The confirm handler is not an action, and code after an await would run outside one anyway.
    // It therefore closes the modal through the bound dismiss action rather than by setting the
    // flag.
    makeObservable(this, {
      isOneTapTradingModalVisible: observable,
      onOneTapTradingSwitch: actionBound,
      onOneTapTradingModalDismiss: actionBound,
    });
  }

  get isOneTapTradingEnabled(): boolean {
    return this.dependencies.tradingSettingsStore.isOneClickTradingEnabled;
  }

  get isOneTapTradingLoading(): boolean {
    // The request belongs to the store, not to this screen, so a save started elsewhere through
    // the same request locks the switch here too.
    return this.dependencies.tradingSettingsStore.setOneClickTradingRequestStore.isLoading;
  }

  /** The page of the client area is being opened, or is open. */
  get isChangePasswordLoading(): boolean {
    return this.changePasswordRequest.isLoading;
  }

  get isDarkModeEnabled(): boolean {
    return this.dependencies.themeStore.isDark;
  }

  get isPrivateModeEnabled(): boolean {
    return this.dependencies.portfolioSettingsStore.isMasked;
  }

  get selectedLanguageName(): LanguageName {
    return langCodeToLanguageName(this.dependencies.localeStore.locale);
  }

  get shouldShowOneTapTradingRow(): boolean {
    const { authStore, tradingSettingsStore } = this.dependencies;
    // Stricter than the account rows: a session that waits for recovery counts as signed in, but
    // is not authorized and gets no one-tap trading row.
    return authStore.isAuthorized && tradingSettingsStore.hasActiveAccount;
  }

  get shouldShowLanguageRow(): boolean {
    // Undefined means that there is no way to choose a language, so the row would lead nowhere.
    return getLanguageChoice() !== undefined;
  }

  /** A guest has no password and no account to close. */
  get shouldShowAccountRows(): boolean {
    return isSignedIn(this.dependencies.authStore);
  }

  readonly onBackPress = (): void => this.dependencies.appNavigationStore.navigateBack();

  /** Turning it on takes the user's consent, each time. */
  onOneTapTradingSwitch(): void {
    // A press during a save is dropped before it is tracked.
    if (this.isOneTapTradingLoading) return;
    this.trackButtonClicked(ONE_TAP_TRADING, 'Toggle');
    // Turning on changes nothing yet. The switch shows the store's value, so it stays off while
    // the modal is up and also after a dismissal.
    if (this.isOneTapTradingEnabled) this.setOneTapTrading(false);
    else this.isOneTapTradingModalVisible = true;
  }

  onOneTapTradingModalDismiss(): void {
    this.isOneTapTradingModalVisible = false;
  }

  readonly onOneTapTradingModalConfirm = async (): Promise<void> => {
    // Keeps a second confirmation from starting another save while the first is running.
    if (this.isOneTapTradingLoading) return;
    // After a false result the modal stays up, so the user can confirm again or dismiss it.
    if (await this.setOneTapTrading(true)) this.onOneTapTradingModalDismiss();
  };

  readonly onDarkModeSwitch = async (isOn: boolean): Promise<void> => {
    // Tracked before the change is tried, so the event counts presses, not successful changes.
    this.trackButtonClicked('Dark mode', 'Toggle');
    // The setter is passed without its store, so it must work without the store as its `this`. The
    // same holds for setMasking below.
    await changeSetting(this.dependencies, this.dependencies.themeStore.toggleTheme, isOn);
  };

  readonly onPrivateModeSwitch = async (isOn: boolean): Promise<void> => {
    this.trackButtonClicked('Private mode', 'Toggle');
    await changeSetting(this.dependencies, this.dependencies.portfolioSettingsStore.setMasking, isOn);
  };

  readonly onLanguagePress = async (): Promise<void> => {
    this.trackButtonClicked('Language');
    // Only the 'app' choice has a picker inside the app; otherwise the press is passed to
    // openLanguageSettings.
    if (getLanguageChoice() === 'app') this.languagePickerVM.onOpen();
    else await openLanguageSettings(this.dependencies);
  };

  readonly onChangePasswordPress = async (): Promise<void> => {
    if (this.isChangePasswordLoading) return;
    this.trackButtonClicked('Change password');
    // The request's onError deals with the failure. The empty catch keeps the same rejection from
    // leaving the press handler.
    await this.changePasswordRequest.fetch().catch(() => {});
  };

  readonly onCloseAccountPress = (): void => {
    this.trackButtonClicked('Close account');
    // The address is part of the localised texts, so it can differ from one language to another
    // and is read at the press.
    const { title, url } = this.dependencies.localeStore.strings.legal.accountClosure;
    this.dependencies.appNavigationStore.navigateToWebView({ title, link: url });
  };

  /**
   * Both directions save through here. Turning on uses the result to decide whether the modal
   * closes; turning off ignores it.
   */
  private setOneTapTrading(isOn: boolean): Promise<boolean> {
    return saveOneTapTrading(this.dependencies, isOn, {
      screen_id: SCREEN,
      type: 'Toggle',
      link_text: ONE_TAP_TRADING,
      location: SCREEN,
    });
  }

  /**
   * Rows that are pressed rely on the default type; the switches pass 'Toggle'.
   */
  private trackButtonClicked(linkText: string, type: 'Click' | 'Toggle' = 'Click'): void {
    this.dependencies.analyticsStore.track('Button Clicked', {
      type,
      link_text: linkText,
      screen_id: SCREEN,
      location: SCREEN,
    });
  }
}
