import { StyleSheet, View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { WidgetLinkView } from '../widget/WidgetLinkView';
import { priceAlertsWidgetTestIds } from './priceAlertsWidgetTestIds';

const { container, createAlertButton } = priceAlertsWidgetTestIds.fullyEmpty;

/** For who has no alert at all. */
export const HomePriceAlertsFullyEmptyView = ({ onAddAlertPress }: { onAddAlertPress: () => void }) => {
  const { createAlert, fullyEmptyTitle } = useStrings().priceAlerts.priceAlertWidget;
  return (
    <View testID={container} role="status" style={styles.row}>
      <IconView icon="EmptyAlertsBell" size={64} />
      <View style={styles.texts}>
        <TextView preset="Body/SM">{fullyEmptyTitle}</TextView>
        <WidgetLinkView
          text={createAlert}
          color="primary"
          onPress={onAddAlertPress}
          testID={createAlertButton}
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  texts: { flex: 1, alignItems: 'flex-start' },
});
