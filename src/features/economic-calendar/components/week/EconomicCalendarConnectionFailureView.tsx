/*
 * Fills the space of a week with a picture, a message and a button to try again. The caller
 * decides whether the device is offline and what a retry does; this view turns the first into
 * words and passes the second on. Offline, there is a title and a description of the connection;
 * otherwise the title is left out and a general server message stands alone.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { ListRetrievingErrorsDark } from '#/legacy-ui/illustrations/ListRetrievingErrorsDark';
import { useStores } from '#/root/useStores';
import { spacing } from '#/ui-kit/tokens/layout';
import { economicCalendarTestIds } from '../economicCalendarTestIds';

const testIds = economicCalendarTestIds.error;

type EconomicCalendarConnectionFailureViewProps = {
  /** Or the user's own connection would be blamed for a service that is down. */
  isOffline: boolean;
  onRetry: () => void;
};

/** Stands in place of a week that could not be loaded. */
export const EconomicCalendarConnectionFailureView = observer(
  ({ isOffline, onRetry }: EconomicCalendarConnectionFailureViewProps) => {
    const { strings, t } = useStores().localeStore;
    return (
      <View testID={testIds.container} accessibilityRole="alert" style={styles.room}>
        <BaseActionIconView
          testID={testIds.retry}
          Icon={<ListRetrievingErrorsDark width={64} />}
          title={isOffline ? t('economicCalendar.error.title') : undefined}
          subtitle={isOffline ? t('economicCalendar.error.description') : strings.registerErrors.server}
          buttonTitle={t('economicCalendar.error.retry')}
          onPress={onRetry}
        />
      </View>
    );
  },
);

/**
 * Takes all the height its parent gives and centres the message in it.
 */
const styles = StyleSheet.create({ room: { flex: 1, justifyContent: 'center', padding: spacing[32] } });
