/*
 * Draws the header of the price alerts card: a title that can be pressed, and a bell at its end.
 * The bell's place holds a skeleton while loading, then the bell if there are alerts, and
 * otherwise nothing.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useReadInSight } from '#/features/instruments/hooks/useReadInSight';
import { NotificationBarBellView } from '#/features/price-alerts/components/list/NotificationBarBellView';
import { useStrings } from '#/localisation/useStrings';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import type { HomePriceAlertsViewModel } from '../../view-models/HomePriceAlertsViewModel';
import { WidgetTitleView } from '../widget/WidgetTitleView';
import { priceAlertsWidgetTestIds } from './priceAlertsWidgetTestIds';

const { addAlertButton, viewAllButton } = priceAlertsWidgetTestIds.header;

/** Leads to all alerts, and to a new one where the card has no other button for that. */
export const HomePriceAlertsHeaderComponent = observer(({ vm }: { vm: HomePriceAlertsViewModel }) => {
  // Both values come from one read, so the two conditions below are tested against the same
  // moment.
  const { content, hasAnyAlerts } = useReadInSight()(() => ({
    content: vm.content,
    hasAnyAlerts: vm.hasAnyAlerts,
  }));
  return (
    <View style={styles.row}>
      <WidgetTitleView
        testID={viewAllButton}
        title={useStrings().priceAlerts.priceAlertWidget.priceAlerts}
        onPress={vm.onViewMorePress}
      />
      {content === 'loading' && <SkeletonView width={24} height={24} style={styles.bell} />}
      {content !== 'loading' && hasAnyAlerts && (
        <NotificationBarBellView testID={addAlertButton} onPress={vm.onAddAlertPress} />
      )}
    </View>
  );
});

/**
 * The skeleton is 24 by 24 and the row at least 24 high, so the row does not shrink when the bell
 * is left out. Without the const assertion 'row' and 'center' would widen to plain strings and no
 * longer fit the style types.
 */
const styles = {
  row: {
    minHeight: 24,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[16],
  },
  bell: { borderRadius: radius.pill },
} as const;
