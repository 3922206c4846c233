/*
 * Draws a pill-shaped button with the logo and name of a funding method, or placeholder blocks
 * while these are loading. It keeps no state: the caller says what is chosen, whether it is
 * loading and whether a press counts.
 */
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { quickDepositScreenTestIds as testIds } from '../quickDepositScreenTestIds';
import { MethodLogoView } from './MethodLogoView';

type FundingMethodChipViewProps = {
  /**
   * May be undefined, and is passed on as it is: MethodLogoView has to deal with a method without
   * a logo.
   */
  logoUrl: string | undefined;
  /**
   * Cut to one line on the screen but read out in full: for Card, the prompt, a colon and "Card".
   * It is not used while loading, so it may be empty then.
   */
  label: string;
  /**
   * Does not block the press by itself. A caller that wants the chip to wait for the data must set
   * disabled as well.
   */
  isLoading: boolean;
  onPress: () => void;
  /**
   * Fades the chip only when nothing is loading, so that the placeholder blocks keep their full
   * strength.
   */
  disabled: boolean;
};

/** Says how the money is paid, and leads to the choice. */
export const FundingMethodChipView = ({
  logoUrl,
  label,
  isLoading,
  onPress,
  disabled,
}: FundingMethodChipViewProps) => {
  const styles = useStyles();
  const { selectFundingMethod } = useStrings().quickDeposit;
  return (
    <Pressable
      testID={testIds.fundingMethodChip}
      accessibilityRole="button"
      accessibilityLabel={isLoading ? selectFundingMethod : `${selectFundingMethod}: ${label}`}
      accessibilityState={{ disabled, busy: isLoading }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.pill,
        pressed && styles.pressed,
        disabled && !isLoading && styles.disabled,
      ]}
    >
      {isLoading ? (
        <>
          <SkeletonView width={32} height={24} style={styles.block} />
          <View style={styles.label}>
            <SkeletonView width={120} height={16} style={styles.block} />
          </View>
        </>
      ) : (
        <>
          <MethodLogoView logoUrl={logoUrl} />
          <TextView preset="Label/SM" numberOfLines={1} style={styles.label}>
            {label}
          </TextView>
        </>
      )}
      <IconView icon="ChevronDown" size={20} />
    </Pressable>
  );
};

/**
 * The label takes all the room between logo and chevron, which keeps the chevron at the end for a
 * short name, a long one or a placeholder. The height of 56 is a minimum, so larger text can still
 * make the pill grow.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[12],
    minHeight: 56,
    paddingHorizontal: spacing[20],
    paddingVertical: spacing[12],
    borderRadius: radius.pill,
    backgroundColor: colors.surface.tonal.default,
  },
  pressed: { backgroundColor: colors.surface.tonal.bold },
  disabled: { opacity: 0.6 },
  label: { flex: 1 },
  block: { borderRadius: radius.xs },
}));
