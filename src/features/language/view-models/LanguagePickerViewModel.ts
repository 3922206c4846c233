/*
 * Keeps the state of a language sheet and decides when a pick takes effect. onOpen notes the
 * language in use and shows the sheet; onLanguageSelect applies a pick at once if the layout
 * direction stays, and otherwise puts up a confirmation that applies it on restart. Both ways end
 * in applyLanguage, which sets the language before it closes the sheet.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { hasSwitchedDirection } from '#/localisation/hasSwitchedDirection';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { localisationActions } from '#/localisation/localisationActions';
import { type LanguageName, type LanguageOption, languageListData } from '#/localisation/logic/languages';
import { putLanguageFirst } from '#/localisation/logic/putLanguageFirst';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import { createRestartSheet } from '../logic/createRestartSheet';

export type LanguagePickerDependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly notificationsStore: {
    updateNotificationsSettingsOnLocaleChange: (languageTag: string) => unknown;
  };
};

const RESTART_SHEET = {
  sheet: 'profileMenuSettings.languagePicker.confirm',
  restart: 'profileMenuSettings.languagePicker.confirmButton',
  cancel: 'profileMenuSettings.languagePicker.cancelButton',
};

/** The choice of a language in a sheet. It closes once the language is applied. */
export class LanguagePickerViewModel {
  visible = false;
  /** As of the last opening, so that no row moves while the sheet is open. */
  currentLanguageName: LanguageName = localisationActions.getSelectedLanguageName();

  private readonly dependencies: LanguagePickerDependencies;

  constructor(dependencies: LanguagePickerDependencies) {
    this.dependencies = dependencies;
    makeObservable(this, {
      visible: observable,
      currentLanguageName: observable,
      sortedLanguageOptions: computed,
      onOpen: actionBound,
      onClose: actionBound,
    });
  }

  /**
   * Follows the language noted at the opening, not the one in use: after a change from Deutsch to
   * Italiano, Italiano comes first only once onOpen has run again.
   */
  get sortedLanguageOptions(): LanguageName[] {
    return putLanguageFirst(this.currentLanguageName);
  }

  onOpen(): void {
    this.currentLanguageName = localisationActions.getSelectedLanguageName();
    this.visible = true;
  }

  onClose(): void {
    this.visible = false;
  }

  readonly onLanguageSelect = (name: LanguageName): void => {
    const { analyticsStore, localeStore, notificationsStore } = this.dependencies;
    const language = languageListData[name];
    // Tracked before the direction is looked at, so a pick that the user then cancels is counted
    // too.
    analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: name,
      location: 'Profile Menu - Settings Screen',
    });
    if (!hasSwitchedDirection(language)) {
      this.applyLanguage(language);
      // Only on this branch, and after the language is set. The branch with the confirmation
      // leaves the notification settings alone.
      notificationsStore.updateNotificationsSettingsOnLocaleChange(language.languageTag);
      return;
    }
    actionSheetHost.show(
      createRestartSheet({
        analyticsStore,
        texts: localeStore.strings.localisationModal,
        testIds: RESTART_SHEET,
        // Runs only on the restart option. Until then neither the language nor visible changes, so
        // a cancelled confirmation leads back to the open picker.
        onRestart: () => this.applyLanguage(language),
      }),
    );
  };

  private applyLanguage(language: LanguageOption): void {
    localisationActions.setAppLocalisation(language);
    this.onClose();
  }
}
