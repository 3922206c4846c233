import { StyleSheet } from 'react-native';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { ListRetrievingErrorsDark } from '#/legacy-ui/illustrations/ListRetrievingErrorsDark';
import { ListRetrievingErrorsLight } from '#/legacy-ui/illustrations/ListRetrievingErrorsLight';
import { useStrings } from '#/localisation/useStrings';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import { eventDetailsTestIds } from './eventDetailsTestIds';

/** Stands in place of the event while there is no network, and nobody knows whether its figures still hold. */
export const OfflineView = () => {
  const { title, description } = useStrings().economicCalendarScreen.eventDetails.offlineError;
  // Drawn by the app itself, because no picture could be fetched now.
  const Illustration = useUIKitTheme().dark ? ListRetrievingErrorsDark : ListRetrievingErrorsLight;
  return (
    <BaseActionIconView
      testID={eventDetailsTestIds.offlineError.container}
      Icon={<Illustration width={64} />}
      title={title}
      subtitle={description}
      style={styles.block}
    />
  );
};

const styles = StyleSheet.create({
  block: { alignSelf: 'center', width: 263, marginVertical: spacing[64] },
});
