/*
 * Builds the content of the confirmation sheet for one given language, which its handlers keep
 * until a button is pressed. Both buttons track the answer and hide the sheet through a shared
 * helper; only the restart button then stores the language, so cancelling leaves the current one
 * in place.
 */
import type { ActionSheetContent } from '#/features/accounts/logic/ActionSheetContent';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { localisationActions } from '#/localisation/localisationActions';
import type { LanguageOption } from '#/localisation/logic/languages';
import type { StringTable } from '#/localisation/logic/messageTypes';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';

type Options = {
  analyticsStore: Pick<AnalyticsStore, 'track'>;
  texts: StringTable['localisationModal'];
};

/**
 * Serves as the id of the content and as the key for hiding it. If the two differed, `hide` would
 * not find this sheet.
 */
const SHEET = 'localisationModal.confirmModal';

/** Asks before a language of the other direction is stored. The app then starts again by itself. */
export const createRestartSheet = (
  language: LanguageOption,
  { analyticsStore, texts }: Options,
): ActionSheetContent => {
  // Takes a fixed English label instead of the translated button title, so answers can be compared
  // across languages.
  const answer = (text: string) => {
    analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: text,
      location: 'Settings - Language - Confirmation',
    });
    actionSheetHost.hide(SHEET);
  };
  return {
    id: SHEET,
    title: texts.restartDescription,
    onViewSheet: () => {
      analyticsStore.track('Screen View', { screen_id: 'Language confirmation sheet' });
    },
    options: [
      {
        id: 1,
        testID: 'localisationModal.restartConfirmButton',
        title: texts.restartButton,
        buttonType: 'Primary',
        onPress: () => {
          // The answer is tracked and the sheet hidden before the language is stored, because
          // storing it makes the app start again.
          answer('Restart now');
          localisationActions.setAppLocalisation(language);
        },
      },
      {
        id: 2,
        testID: 'localisationModal.restartCancelButton',
        title: texts.cancelButton,
        buttonType: 'Link',
        onPress: () => answer('Cancel'),
      },
    ],
  };
};
