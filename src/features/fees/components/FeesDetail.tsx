/*
 * Draws a row with the commissions label and a button that opens the fees modal, telling the
 * caller of the press first.
 */
import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useStrings } from '#/localisation/useStrings';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * The component is memoised, so a containerStyle or onPressLog created anew on each render of the
 * parent makes it render again every time.
 */
type FeesDetailProps = { containerStyle?: StyleProp<ViewStyle>; testID?: string; onPressLog?: () => void };

/** The row that leads to the page of fees and charges. */
export const FeesDetail = memo(({ containerStyle, testID = '', onPressLog }: FeesDetailProps) => {
  const styles = useStyles();
  const { appNavigationStore } = useStores();
  const { labels, value } = useStrings().tradingScreen.orderEntry.orderDetails;
  const openFees = () => {
    // Runs before the navigation and is optional; if it throws, the modal does not open.
    onPressLog?.();
    appNavigationStore.navigateToFeesModal();
  };
  return (
    <View style={[styles.row, containerStyle]}>
      <TextView testID={`${testID}.feeLabel`} preset="Body/SM" color="secondary" style={styles.label}>
        {labels.commissions}
      </TextView>
      <BaseButton
        testID={`${testID}.feeButton`}
        buttonType="Secondary"
        buttonSize="Small"
        text={value.commissionButton}
        onPress={openFees}
      />
    </View>
  );
});

/**
 * The label takes the free width and so pushes the button to the end of the row.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    padding: spacing[16],
    borderBottomWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
  },
  label: { flex: 1 },
}));
