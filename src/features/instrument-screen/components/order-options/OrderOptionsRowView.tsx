/*
 * Draws one order option as a pressable row, with an icon in a round badge and the description
 * beside it. The icon and its tint come from the helpers in orderOptionLook, so the row decides
 * nothing about the order itself. Its test id is looked up by the option's key, so a new key needs
 * an entry there too.
 */
import { View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { OrderOption } from '../../view-models/OrderOptionsModalViewModel';
import { getOptionIcon, getToneColor } from './orderOptionLook';
import { orderOptionsTestIds } from './orderOptionsTestIds';

type OrderOptionsRowViewProps = { option: OrderOption; onPress: () => void };

export const OrderOptionsRowView = ({ option, onPress }: OrderOptionsRowViewProps) => {
  const styles = useStyles();
  return (
    <Pressable
      testID={orderOptionsTestIds[option.key]}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.badge}>
        <IconView icon={getOptionIcon(option)} size={16} tint={getToneColor(option.tone, styles.theme)} />
      </View>
      <TextView preset="Label/SM" style={styles.text}>
        {option.description}
      </TextView>
    </Pressable>
  );
};

/**
 * The theme travels among the styles, so that the row can hand it to getToneColor without another
 * hook.
 */
const useStyles = makeStyles(({ theme }) => ({
  theme,
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.spacing[12],
    paddingVertical: theme.spacing[12],
    borderRadius: theme.radius.sm,
  },
  pressed: { backgroundColor: theme.colors.surface.tonal.default },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 32,
    height: 32,
    borderRadius: theme.radius.pill,
    backgroundColor: theme.colors.surface.tonal.default,
  },
  text: { flexShrink: 1 },
}));
