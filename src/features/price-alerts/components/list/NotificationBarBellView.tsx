/*
 * Draws a bell button with a badge for the number of alerts, or a bell for adding one, without a
 * badge, when there are none.
 */
import { View } from 'react-native';
import { BaseBadge } from '#/legacy-ui/components/buttons/BaseBadge';
import { useStrings } from '#/localisation/useStrings';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { priceAlertTestIds } from './priceAlertTestIds';

type NotificationBarBellViewProps = {
  /** How many alerts there are already. */
  count?: number;
  onPress: () => void;
  testID?: string;
};

/**
 * 99 is shown as it is, 100 becomes "99+".
 */
const MOST_COUNTED = 99;

/** Leads to a new price alert. */
export const NotificationBarBellView = ({
  count = 0,
  onPress,
  testID = priceAlertTestIds.bell,
}: NotificationBarBellViewProps) => {
  const { addAlert, alerts } = useStrings().priceAlerts.priceAlertWidget;
  // False at 0, which leaves just the button's own name as its label. The label speaks the full
  // count, so 120 is not cut to "99+" there.
  const counted = count > 0 && alerts({ count, formatted: String(count) });
  return (
    <View>
      <IconButtonView
        testID={testID}
        accessibilityLabel={counted ? `${addAlert}, ${counted}` : addAlert}
        icon={count > 0 ? 'Bell' : 'BellAdd'}
        strokeWidth={1.5}
        hitSlop={10}
        onPress={onPress}
      />
      {count > 0 && (
        <View aria-hidden style={styles.badge}>
          <BaseBadge count={count > MOST_COUNTED ? `${MOST_COUNTED}+` : count} />
        </View>
      )}
    </View>
  );
};

/**
 * Presses on the badge pass through to the button beneath it.
 */
const styles = { badge: { position: 'absolute', top: -6, end: -6, pointerEvents: 'none' } } as const;
