import { StyleSheet, View } from 'react-native';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { ListRetrievingErrorsDark } from '#/legacy-ui/illustrations/ListRetrievingErrorsDark';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';
import { economicCalendarTestIds } from '../economicCalendarTestIds';

const testIds = economicCalendarTestIds.error;

type EconomicCalendarConnectionFailureViewProps = {
  /** Or the user's own connection would be blamed for a service that is down. */
  isOffline: boolean;
  onRetry: () => void;
};

/** Stands in place of a week that could not be loaded. */
export const EconomicCalendarConnectionFailureView = ({
  isOffline,
  onRetry,
}: EconomicCalendarConnectionFailureViewProps) => {
  const { economicCalendar, registerErrors } = useStrings();
  const { title, description, retry } = economicCalendar.error;
  return (
    <View testID={testIds.container} accessibilityRole="alert" style={styles.room}>
      <BaseActionIconView
        testID={testIds.retry}
        Icon={<ListRetrievingErrorsDark width={64} />}
        title={isOffline ? title : undefined}
        subtitle={isOffline ? description : registerErrors.server}
        buttonTitle={retry}
        onPress={onRetry}
      />
    </View>
  );
};

const styles = StyleSheet.create({ room: { flex: 1, justifyContent: 'center', padding: spacing[32] } });
