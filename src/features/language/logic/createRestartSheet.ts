/*
 * Builds the content of a confirmation sheet and leaves showing it to the caller. Both buttons go
 * through one helper that tracks the answer and hides the sheet; only the restart button then
 * calls `onRestart`, so cancelling stores nothing.
 */
import type { ActionSheetContent } from '#/features/accounts/logic/ActionSheetContent';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { StringTable } from '#/localisation/logic/messageTypes';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';

type Options = {
  analyticsStore: Pick<AnalyticsStore, 'track'>;
  texts: StringTable['localisationModal'];
  /**
   * `sheet` is both the id of the content and the key by which it is hidden, so the two cannot
   * drift apart.
   */
  testIds: { sheet: string; restart: string; cancel: string };
  /** Stores the language. The app then starts again by itself. */
  onRestart: () => void;
};

/** Asks before a language of the other direction is stored. */
export const createRestartSheet = ({
  analyticsStore,
  texts,
  testIds,
  onRestart,
}: Options): ActionSheetContent => {
  // `text` is a fixed English label, not the translated title of the button, so the tracked answer
  // reads the same in every language.
  const answer = (text: string) => {
    analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: text,
      location: 'Settings - Language - Confirmation',
    });
    actionSheetHost.hide(testIds.sheet);
  };
  return {
    id: testIds.sheet,
    title: texts.restartDescription,
    onViewSheet: () => {
      analyticsStore.track('Screen View', { screen_id: 'Language confirmation sheet' });
    },
    options: [
      {
        id: 1,
        testID: testIds.restart,
        title: texts.restartButton,
        buttonType: 'Primary',
        onPress: () => {
          // Tracking and hiding come first, since `onRestart` leads to a restart of the app.
          answer('Restart now');
          onRestart();
        },
      },
      {
        id: 2,
        testID: testIds.cancel,
        title: texts.cancelButton,
        buttonType: 'Link',
        onPress: () => answer('Cancel'),
      },
    ],
  };
};
