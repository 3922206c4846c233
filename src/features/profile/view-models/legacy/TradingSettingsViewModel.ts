/*
 * Backs the older settings screen, with one-tap trading, dark mode, optimised content, language
 * and attributions. Values come from the stores, and only the visibility of the disclaimer is kept
 * here. Turning one-tap trading on passes a gate for temporary accounts, then the disclaimer, then
 * the save; turning it off goes straight to the save. Either way a successful save is confirmed in
 * an action sheet.
 */
import { actionBound, makeObservable, observable } from 'mobx';
import type { TradingAccountNavigationViewModel } from '#/features/accounts/view-models/TradingAccountNavigationViewModel';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { getLanguageChoice, openLanguageSettings } from '#/features/language/logic/languageChoice';
import type { TradingSettingsStore } from '#/features/trading/stores/TradingSettingsStore';
import { localisationActions } from '#/localisation/localisationActions';
import type { LanguageName } from '#/localisation/logic/languages';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { testIds } from '#/test-ids/testIds';
import type { ThemeStore } from '#/ui-kit/theme/ThemeStore';
import { changeSetting } from '../../logic/changeSetting';
import { openSideMenu } from '../../logic/openSideMenu';
import { type OneTapTradingStores, saveOneTapTrading } from '../../logic/saveOneTapTrading';

/**
 * Taking the type from openSideMenu itself means that a new dependency there must also be supplied
 * here, or the code does not compile.
 */
type Dependencies = Parameters<typeof openSideMenu>[0] &
  OneTapTradingStores & {
    readonly activeTradingAccountStore: { readonly activeAccountId: string | undefined };
    readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
    readonly appNavigationStore: Pick<
      AppNavigationStore,
      'navigateBack' | 'navigateToWebView' | 'openLanguageSettings'
    >;
    readonly authStore: { readonly isAuthorized: boolean };
    readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
    readonly themeStore: Pick<ThemeStore, 'isDark' | 'toggleTheme'>;
    readonly tradingAccountNavigationViewModel: Pick<
      TradingAccountNavigationViewModel,
      'onTemporaryAccountGate'
    >;
    readonly tradingSettingsStore: Pick<
      TradingSettingsStore,
      | 'isContentOptimised'
      | 'isOneClickTradingEnabled'
      | 'setContentOptimised'
      | 'setOneClickTradingRequestStore'
    >;
  };

const SCREEN = 'App Settings';

const { disclaimerConfirmation } = testIds.tradingSettingsScreen;

/** The older settings. They show and change the same records as the newer ones. */
export class TradingSettingsViewModel {
  isDisclaimerModalShowing = false;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    // The modal is closed after an await in onDisclaimerAccept, where no action is active any
    // more, so the change of the flag has to sit in an action of its own.
    makeObservable(this, {
      isDisclaimerModalShowing: observable,
      openDisclaimerModal: actionBound,
      closeDisclaimerModal: actionBound,
    });
  }

  get isOneClickTradingVisible(): boolean {
    const { activeTradingAccountStore, authStore } = this.dependencies;
    // The double negation makes an empty id count as no account, like undefined.
    return authStore.isAuthorized && !!activeTradingAccountStore.activeAccountId;
  }

  get isOneClickTradingEnabled(): boolean {
    return this.dependencies.tradingSettingsStore.isOneClickTradingEnabled;
  }

  /** One-tap trading is being turned on or off. */
  get isOCTLogging(): boolean {
    return this.dependencies.tradingSettingsStore.setOneClickTradingRequestStore.isLoading;
  }

  get isDark(): boolean {
    return this.dependencies.themeStore.isDark;
  }

  get isContentOptimisedVisible(): boolean {
    const { authStore, featureFlagsStore } = this.dependencies;
    return authStore.isAuthorized && featureFlagsStore.get('OPT_IN_OUT_2024_12').payload;
  }

  get isContentOptimised(): boolean {
    return this.dependencies.tradingSettingsStore.isContentOptimised;
  }

  get isLanguageVisible(): boolean {
    return getLanguageChoice() !== undefined;
  }

  get languageName(): LanguageName {
    return localisationActions.getSelectedLanguageName();
  }

  /** Back to the menu from which the screen was opened. */
  readonly onBackPress = (): void => {
    // Leaving the screen is requested first and the side menu after it, so the menu is opened for
    // the screen the user returns to.
    this.dependencies.appNavigationStore.navigateBack();
    openSideMenu(this.dependencies);
  };

  readonly onOneClickTradingSwitch = async (): Promise<void> => {
    // The loading flag is the store's, so this drops a press during any save made through that
    // request.
    if (this.isOCTLogging) return;
    if (this.isOneClickTradingEnabled) {
      // Turning off needs no disclaimer. The sheet appears only when the save has returned true.
      if (await this.handleOCTLog(false)) this.confirm('disabled');
    } else if (!this.dependencies.tradingAccountNavigationViewModel.onTemporaryAccountGate()) {
      // Reached only when the gate has returned false. When it returns true the press ends there,
      // without a disclaimer or a save.
      this.openDisclaimerModal();
    }
  };

  readonly onDisclaimerAccept = async (): Promise<void> => {
    // The order counts: while a save is running, || stops before handleOCTLog, so no second save
    // begins. A false result also returns here and leaves the disclaimer open for another try.
    if (this.isOCTLogging || !(await this.handleOCTLog(true))) return;
    // Closed before the confirmation is shown, so that the sheet does not come up over the
    // disclaimer.
    this.closeDisclaimerModal();
    this.confirm('enabled');
  };

  openDisclaimerModal(): void {
    this.isDisclaimerModalShowing = true;
  }

  closeDisclaimerModal(): void {
    this.isDisclaimerModalShowing = false;
  }

  readonly onDarkModeSwitch = (isOn: boolean): Promise<boolean> =>
    changeSetting(this.dependencies, this.dependencies.themeStore.toggleTheme, isOn);

  readonly handleOptimiseNews = async (isOn: boolean): Promise<void> => {
    const { analyticsStore, tradingSettingsStore } = this.dependencies;
    // A change that did not succeed is not tracked, so the events count changes rather than
    // presses. A successful switch to true sends 'ai_optimised content Enable'.
    if (!(await changeSetting(this.dependencies, tradingSettingsStore.setContentOptimised, isOn))) return;
    analyticsStore.track('Button Clicked', {
      type: 'Toggle',
      location: SCREEN,
      link_text: `ai_optimised content ${isOn ? 'Enable' : 'Disable'}`,
      screen_id: SCREEN,
    });
  };

  /**
   * There is no picker inside the app on this screen, so the press goes to openLanguageSettings
   * whatever the kind of choice.
   */
  readonly onChangeLanguagePress = (): Promise<void> => openLanguageSettings(this.dependencies);

  /** The app knows the page by its title. */
  readonly onAttributionsPress = (): void => {
    const { appNavigationStore, localeStore } = this.dependencies;
    appNavigationStore.navigateToWebView({ title: localeStore.strings.legal.attributions.title });
  };

  private handleOCTLog(isOn: boolean): Promise<boolean> {
    // The location sent here is a text of its own and not SCREEN, so events filtered by SCREEN as
    // the location leave these out.
    return saveOneTapTrading(this.dependencies, isOn, {
      screen_id: SCREEN,
      type: 'Toggle',
      link_text: 'One tap trading',
      location: 'Profile Drawer - Trading Settings Screen',
    });
  }

  /**
   * Runs after the save has been awaited, by which time the dependencies may have been retired.
   * The sheet is then left out, although the save itself has returned true. The outcome picks both
   * the sheet's id and its title, so the two cannot disagree.
   */
  private confirm(outcome: 'enabled' | 'disabled'): void {
    // It does not hold for the account that is in use by now.
    if (this.dependencies.isRetired) return;
    const texts = this.dependencies.localeStore.strings.tradingSettingsScreen.disclaimerConfirmation;
    actionSheetHost.show({
      id: disclaimerConfirmation.modal[outcome],
      title: texts[outcome],
      options: [
        {
          id: 1,
          title: texts.ok,
          testID: disclaimerConfirmation.ok,
          buttonType: 'Primary',
          // Nothing is left to do on OK, as the setting was saved before the sheet appeared.
          onPress: () => {},
        },
      ],
    });
  }
}
