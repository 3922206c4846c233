/*
 * Takes a pick from the list to the language in force. A pick is first held in the store; if it
 * changes the direction, a sheet asks before anything is stored, otherwise it is applied at once
 * or after a limited wait for its texts. The paths that apply a language end in
 * `applyLanguageSync`, which stores it and closes the list. A counter ties each wait to its pick,
 * so a later pick or a close makes an older wait end without effect.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { ActionSheetController } from '#/features/accounts/logic/ActionSheetContent';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { OnboardingTranslationService } from '#/features/onboarding/stores/OnboardingTranslationService';
import { hasSwitchedDirection } from './hasSwitchedDirection';
import type { LocaleStore } from './LocaleStore';
import { localisationActions } from './localisationActions';
import { type LanguageName, type LanguageOption, languageListData } from './logic/languages';
import { putLanguageFirst } from './logic/putLanguageFirst';
import type { RtlRestartService } from './RtlRestartService';

/** Read when they are needed. The store may be built before them. */
type Dependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly notificationsStore: {
    updateNotificationsSettingsOnLocaleChange: (languageTag: string) => unknown;
  };
  readonly onboardingTranslationService: Pick<
    OnboardingTranslationService,
    'ensureLoaded' | 'hasTranslationsForLocale'
  >;
  readonly rtlRestartService: Pick<RtlRestartService, 'resumeFlowAfterRestart'>;
};

type Options = { actionSheetHost: ActionSheetController };

/** How a view hides its list of languages. */
type Close = () => void;

/**
 * Showing and hiding must use the same id, or the sheet would stay open after an answer.
 */
const CONFIRMATION = 'OnboardingHeaderView.languageModal.confirm';

/** How long a language waits for its texts from the client area. */
const LONGEST_WAIT_MS = 3000;

/** The choice of a language during registration and onboarding. */
export class LanguageSelectionStore {
  /** A picked language waits for its texts. */
  isLoading = false;

  /** Until it is applied or undone. */
  private pickedLanguage: LanguageName | undefined = undefined;
  private readonly dependencies: Dependencies;
  private readonly actionSheetHost: ActionSheetController;
  /** Changes with each pick and each close, so that a wait that is over knows whether it still counts. */
  private applyToken = 0;

  constructor(dependencies: Dependencies, { actionSheetHost }: Options) {
    this.dependencies = dependencies;
    this.actionSheetHost = actionSheetHost;
    // The private names have to be given as a type argument, since `makeObservable` accepts only
    // public ones by itself. `applyToken` is left out because no view depends on it.
    makeObservable<this, 'applyLanguageSync' | 'pickedLanguage' | 'undoSelection'>(this, {
      isLoading: observable,
      pickedLanguage: observable,
      sortedLanguageOptions: computed,
      onLanguageSelect: actionBound,
      onClose: actionBound,
      onConfirmationViewSheet: actionBound,
      onRestartNowPress: actionBound,
      onCancelConfirmationPress: actionBound,
      applyLanguageSync: actionBound,
      undoSelection: actionBound,
    });
  }

  get strings() {
    return this.dependencies.localeStore.strings.sca.onboarding.languageModal;
  }

  /** What the list shows as selected. */
  get selectedLanguage(): LanguageName {
    return this.pickedLanguage ?? this.previouslySelectedLanguageName;
  }

  /** The language in force, which may have been chosen elsewhere. */
  get previouslySelectedLanguageName(): LanguageName {
    return localisationActions.getSelectedLanguageName();
  }

  /**
   * Sorted by the language in force and not by the pick, so the list keeps its order while a pick
   * waits for its texts or for an answer.
   */
  get sortedLanguageOptions(): LanguageName[] {
    return putLanguageFirst(this.previouslySelectedLanguageName);
  }

  get requiresRestartConfirmation(): boolean {
    return hasSwitchedDirection(this.selectedOption);
  }

  onLanguageSelect(name: LanguageName, close?: Close): void {
    // Comes first so that the wait of an earlier pick is outdated before the new one starts. The
    // pick must then be set before the direction is checked, because that check reads it through
    // `selectedOption`.
    this.cancelInFlightApply();
    this.pickedLanguage = name;
    this.trackPress(name, 'Onboarding - Language');
    if (this.requiresRestartConfirmation) this.askForRestart(close);
    else this.applyLanguage(close);
  }

  /** A pick that is not applied yet is undone. */
  onClose(close?: Close): void {
    this.cancelInFlightApply();
    close?.();
    this.undoSelection();
  }

  onConfirmationViewSheet(): void {
    this.dependencies.analyticsStore.track('Screen View', { screen_id: 'Language confirmation sheet' });
  }

  onRestartNowPress(close?: Close): void {
    this.trackPress('Restart now', 'Onboarding - Language - Confirmation');
    this.actionSheetHost.hide(CONFIRMATION);
    // Has to come before the language is stored: the restart reads this mark when it is carried
    // out, to decide whether the user is led back.
    this.dependencies.rtlRestartService.resumeFlowAfterRestart();
    // The restart follows by itself from the stored language, and fetches its texts.
    this.applyLanguageSync(this.selectedOption, close);
  }

  onCancelConfirmationPress(): void {
    this.trackPress('Cancel', 'Onboarding - Language - Confirmation');
    this.actionSheetHost.hide(CONFIRMATION);
    this.undoSelection();
  }

  private get selectedOption(): LanguageOption {
    return languageListData[this.selectedLanguage];
  }

  private askForRestart(close?: Close): void {
    const { header, restartNow, cancel } = this.strings.restartModal;
    // Closing the sheet without an answer drops the pick as well, but leaves the list open.
    // `close` is handed on only to the restart option, for the same reason.
    this.actionSheetHost.show({
      id: CONFIRMATION,
      title: header,
      onViewSheet: this.onConfirmationViewSheet,
      onCloseSheet: this.undoSelection,
      options: [
        {
          id: 1,
          testID: 'OnboardingHeaderView.languageModal.confirmButton',
          title: restartNow,
          buttonType: 'Primary',
          onPress: () => this.onRestartNowPress(close),
        },
        {
          id: 2,
          testID: 'OnboardingHeaderView.languageModal.cancelButton',
          title: cancel,
          buttonType: 'Link',
          onPress: this.onCancelConfirmationPress,
        },
      ],
    });
  }

  private applyLanguage(close?: Close): void {
    const option = this.selectedOption;
    if (this.dependencies.onboardingTranslationService.hasTranslationsForLocale(option.languageTag)) {
      this.applyLanguageSync(option, close);
      return;
    }
    this.isLoading = true;
    // The token is passed by value, as it is at the time of the pick, while the field moves on
    // with later picks.
    this.applyLanguageAsync(option, this.applyToken, close);
  }

  private async applyLanguageAsync(option: LanguageOption, token: number, close?: Close): Promise<void> {
    await this.prefetchOnboardingTranslations(option.languageTag);
    // Picking Italian makes the token 1, and picking German during that wait makes it 2. When the
    // Italian wait ends, 1 no longer equals 2 and nothing is applied.
    if (this.applyToken === token) this.applyLanguageSync(option, close);
  }

  private async prefetchOnboardingTranslations(languageTag: string): Promise<void> {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const timeOut = new Promise<void>((resolve) => {
      timer = setTimeout(resolve, LONGEST_WAIT_MS);
    });
    // Goes on with whichever comes first. A load of 200 ms ends the wait at 200, one of 5000 ms at
    // 3000. The slower load is not cancelled, and the language is applied without waiting for it
    // any further.
    await Promise.race([this.dependencies.onboardingTranslationService.ensureLoaded(languageTag), timeOut]);
    clearTimeout(timer);
  }

  private applyLanguageSync(option: LanguageOption, close?: Close): void {
    // Worked out before the language is stored, so that storing it cannot influence the answer.
    const isRestarting = hasSwitchedDirection(option);
    localisationActions.setAppLocalisation(option);
    if (!isRestarting) {
      this.dependencies.notificationsStore.updateNotificationsSettingsOnLocaleChange(option.languageTag);
    }
    // Ends the pick as a close does: loading stops, the list is hidden and `selectedLanguage`
    // falls back to the language in force, which is now the new one.
    this.onClose(close);
  }

  private cancelInFlightApply(): void {
    // Resetting `isLoading` here matters because an outdated wait returns without touching it.
    this.applyToken += 1;
    this.isLoading = false;
  }

  private undoSelection(): void {
    this.pickedLanguage = undefined;
  }

  private trackPress(text: string, location: string): void {
    this.dependencies.analyticsStore.track('Button Clicked', { type: 'Click', link_text: text, location });
  }
}
