/*
 * Shows a switch for each kind of notification that the user can turn on or off. The rows come
 * from the ROWS table, which ties a name for texts and test ids to a field of the settings state
 * and to its setter. A press goes from the card to analytics and then to the setter, and the
 * observer renders the new state.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { useStores } from '#/root/useStores';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { notificationSettingsTestIds as testIds } from '../../components/notificationTestIds';
import {
  notificationSettingsActions,
  notificationSettingsState,
} from '../../stores/notificationSettingsState';
import { NotificationSettingCard } from './NotificationSettingCard';

/**
 * Serves both as the id of the screen view and as the place of each press.
 */
const LOCATION = 'Notification Settings';
const BACK_ICON = { strokeWidth: 1.5 };

/**
 * `name` must be a key of the test ids and of the localised texts, and `field` one of the settings
 * state. `as const` keeps them as literal types, so the compiler can check these lookups. The
 * setters are taken off their object and called alone, so they must not depend on `this`.
 */
const ROWS = [
  {
    name: 'trading',
    field: 'isTradingEnabled',
    set: notificationSettingsActions.setIsTradingEnabled,
    linkText: 'Trading notifications',
  },
  {
    name: 'marginCall',
    field: 'isMarginCallEnabled',
    set: notificationSettingsActions.setIsMarginCallEnabled,
    linkText: 'Margin call notifications',
  },
  {
    name: 'stopOut',
    field: 'isStopOutEnabled',
    set: notificationSettingsActions.setIsStopOutEnabled,
    linkText: 'Stop out notifications',
  },
] as const;

/** Which events the list of notifications keeps from now on. */
export const NotificationSettings = observer(() => {
  // The state is not read here but in the rows below, still during this component's render, which
  // is what lets the observer follow it.
  const styles = useStyles();
  const { analyticsStore, localeStore, navigationStore } = useStores();
  const texts = localeStore.strings.notificationScreen.NotificationSettings;
  useScreenViewTracking({ screenId: LOCATION, opts: { triggerFromBackground: true } });
  return (
    <Screen safeArea="top" style={styles.screen}>
      <SubHeader
        testID={testIds.header}
        title={texts.header}
        backButtonIconProps={BACK_ICON}
        onBackButtonPress={navigationStore.goBack}
      />
      <ScrollView>
        {ROWS.map(({ name, field, set, linkText }) => (
          <NotificationSettingCard
            key={name}
            testId={testIds[name].name}
            {...texts[name]}
            // A stored record may lack it, and then such events are not kept.
            isToggledOn={notificationSettingsState[field] === true}
            onValueChange={(value) => {
              // `linkText` is fixed and not translated, so a switch has the same name in the
              // reports in every language.
              analyticsStore.track('Button Clicked', {
                type: 'Toggle',
                link_text: linkText,
                location: LOCATION,
              });
              // The card has already turned the value round, so it is stored as it comes. A field
              // that is missing shows as off, and the first press therefore sets it to true.
              set(value);
            }}
          />
        ))}
      </ScrollView>
    </Screen>
  );
});

const useStyles = makeStyles(({ theme: { colors } }) => ({
  screen: { backgroundColor: colors.surface.primary },
}));
