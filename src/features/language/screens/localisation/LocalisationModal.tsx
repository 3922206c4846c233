/*
 * Lets the user change the app's language and decides how the change takes effect. A language of
 * the same direction is applied at once: it is stored, the notification settings follow, and a
 * short timer then leaves the screen. One of the other direction only opens a confirmation sheet,
 * whose restart button stores it. The rows and the spinner are drawn by `LocalisationView`.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { hasSwitchedDirection } from '#/localisation/hasSwitchedDirection';
import { localisationActions } from '#/localisation/localisationActions';
import { type LanguageName, type LanguageOption, languageListData } from '#/localisation/logic/languages';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import { useStores } from '#/root/useStores';
import { createRestartSheet } from '../../logic/createRestartSheet';
import { LocalisationView } from './LocalisationView';

/** The screen shows its new language for a moment before it closes. */
const CLOSE_DELAY_MS = 100;

const LOCATION = 'Settings - Language';

const RESTART_SHEET = {
  sheet: 'localisationModal.confirmModal',
  restart: 'localisationModal.restartConfirmButton',
  cancel: 'localisationModal.restartCancelButton',
};

/** The choice of the app's language among the settings. */
export const LocalisationModal = observer(() => {
  const { analyticsStore, appNavigationStore, localeStore, notificationsStore } = useStores();
  // Called without its store, so it must not rely on `this`. It is also a dependency of the effect
  // below, where a new identity during the delay would start the timer again.
  const { navigateBack } = appNavigationStore;
  const texts = localeStore.strings.localisationModal;
  const [isClosing, setIsClosing] = useState(false);
  useScreenViewTracking({ screenId: LOCATION, opts: { triggerFromBackground: true } });

  useEffect(() => {
    if (!isClosing) return undefined;
    const timer = setTimeout(() => {
      navigateBack();
      // If the screen stays mounted, this removes the spinner and lets the next choice start the
      // effect again.
      setIsClosing(false);
    }, CLOSE_DELAY_MS);
    // Stops the timer when the screen is left by other means; otherwise it would also close
    // whatever screen came next.
    return () => clearTimeout(timer);
  }, [isClosing, navigateBack]);

  const apply = (language: LanguageOption) => {
    localisationActions.setAppLocalisation(language);
    // A second choice during the delay finds the state already true, so the timer is not started
    // anew.
    setIsClosing(true);
    notificationsStore.updateNotificationsSettingsOnLocaleChange(language.languageTag);
  };
  const choose = (name: LanguageName) => {
    const language = languageListData[name];
    // Tracked before the direction is checked, so a choice that is cancelled later is counted too.
    analyticsStore.track('Button Clicked', { type: 'Click', link_text: name, location: LOCATION });
    if (hasSwitchedDirection(language)) {
      // Only stores the language: `isClosing` stays false, so neither the spinner nor the timer
      // starts.
      const onRestart = () => localisationActions.setAppLocalisation(language);
      actionSheetHost.show(createRestartSheet({ analyticsStore, texts, testIds: RESTART_SHEET, onRestart }));
    } else apply(language);
  };

  return (
    <LocalisationView
      selectedName={localisationActions.getSelectedLanguageName()}
      isClosing={isClosing}
      title={texts.title}
      onSelect={choose}
    />
  );
});
