import { StyleSheet } from 'react-native';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { SettingsErrorPicture } from '#/legacy-ui/illustrations/SettingsErrorPicture';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';
import { eventDetailsTestIds } from './eventDetailsTestIds';

/** Stands in place of the event while there is no network, and nobody knows whether its figures still hold. */
export const OfflineView = () => {
  const { title, description } = useStrings().economicCalendarScreen.eventDetails.offlineError;
  return (
    <BaseActionIconView
      testID={eventDetailsTestIds.offlineError.container}
      Icon={<SettingsErrorPicture />}
      title={title}
      subtitle={description}
      style={styles.block}
    />
  );
};

const styles = StyleSheet.create({
  block: { alignSelf: 'center', width: 263, marginVertical: spacing[64] },
});
