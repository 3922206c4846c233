import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { ListRetrievingErrorsIllustration } from '#/legacy-ui/illustrations/ListRetrievingErrorsIllustration';
import { useStores } from '#/root/useStores';
import { spacing } from '#/ui-kit/tokens/layout';
import { eventDetailsTestIds } from './eventDetailsTestIds';

/** Stands in place of the event while there is no network, and nobody knows whether its figures still hold. */
export const OfflineView = observer(() => {
  const { t } = useStores().localeStore;
  return (
    <BaseActionIconView
      testID={eventDetailsTestIds.offlineError.container}
      // Browsers would have to fetch any other picture, and cannot.
      Icon={<ListRetrievingErrorsIllustration width={64} />}
      title={t('economicCalendarScreen.eventDetails.offlineError.title')}
      subtitle={t('economicCalendarScreen.eventDetails.offlineError.description')}
      style={styles.block}
    />
  );
});

const styles = StyleSheet.create({
  block: { alignSelf: 'center', width: 263, marginVertical: spacing[64] },
});
