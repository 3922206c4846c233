/*
 * Draws a tappable row and, next to it in the tree, the sheet that the row opens. The two share
 * one view model: a press calls its open handler, and the sheet reads from that same model whether
 * it is visible. No state is held here.
 */
import type { OrderDetailsViewModel } from '#/features/trading/view-models/OrderDetailsViewModel';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { OrderDetailsModal } from './OrderDetailsModal';
import { orderDetailsTestIds } from './orderDetailsTestIds';

/** The button that opens the details of the order. */
export const OrderDetailsComponent = ({ vm }: { vm: OrderDetailsViewModel }) => {
  // Being no observer, this component takes just a handler from the model. The visibility and the
  // figures are read inside the modal, which is an observer, so their changes redraw nothing here.
  const styles = useStyles();
  return (
    <>
      <Pressable
        testID={orderDetailsTestIds.orderDetailsButton}
        accessibilityRole="button"
        onPress={vm.onHandleOpenModal}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <TextView preset="Label/SM" style={styles.label}>
          {useStrings().orderEntryScreen.orderDetails.button}
        </TextView>
        <IconView icon="ArrowUp" />
      </Pressable>
      <OrderDetailsModal vm={vm} />
    </>
  );
};

/**
 * The label takes all the free width, which pushes the arrow to the far end of the row.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    paddingHorizontal: spacing[16],
    paddingVertical: spacing[8],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
  pressed: { backgroundColor: colors.surface.tonal.bold },
  label: { flex: 1 },
}));
