/*
 * Draws one percentage as a chip and, when pressed, passes its number to the view model. The sign
 * picks the trend's set of colours, and the view model's state picks the look within that set. The
 * chip keeps no state: it counts as chosen when the view model's selected percentage equals its
 * own.
 */
import { observer } from 'mobx-react-lite';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { CreatePriceAlertViewModel } from '../../../view-models/editor/CreatePriceAlertViewModel';

type PercentagePressableViewProps = { viewModel: CreatePriceAlertViewModel; percentage: number };

/**
 * Lets a touch slightly outside the small chip count.
 */
const SLOP = 8;

/** Sets the target price so far from the market. */
export const PercentagePressableView = observer(({ viewModel, percentage }: PercentagePressableViewProps) => {
  const styles = useStyles();
  const { formatNumber } = useStores().numericFormatterStore;
  const { isLoading } = viewModel;
  // An exact comparison of numbers, so with nothing chosen no chip is marked.
  const isSelected = viewModel.selectedPercentage === percentage;
  // Zero would count as positive here.
  const { bold, default: solid, pill } = styles.trend[percentage < 0 ? 'negative' : 'positive'];
  // Loading is tested first, so a chosen chip also looks disabled while the alert is being sent,
  // though its accessibility state goes on saying that it is selected. A chosen chip has the solid
  // colour with inverse text; the rest have the pill's pale ground with bold text in the trend's
  // colour.
  const getLook = () => {
    if (isLoading) return styles.disabled;
    return isSelected
      ? { ground: solid, text: styles.selectedText }
      : { ground: pill.backgroundColor, text: bold };
  };
  const { ground, text } = getLook();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ disabled: isLoading, selected: isSelected }}
      disabled={isLoading}
      hitSlop={SLOP}
      onPress={() => viewModel.onPressPercentageButton(percentage)}
      style={[styles.chip, { backgroundColor: ground }]}
    >
      <NumberView
        value={formatNumber({
          value: String(percentage),
          shouldShowPositiveSign: true,
          shouldShowUnit: true,
        })}
        style={[styles.text, { color: text }]}
      />
    </Pressable>
  );
});

/**
 * The first three entries are colours for getLook and not styles to apply. The least width grows
 * with the font scale, so at 1.5 a chip is at least one and a half times spacing[48] wide, and
 * short figures still get chips of equal width when the text is enlarged.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, typeface }, fontScale }) => {
  return {
    trend: colors.trend,
    disabled: { ground: colors.surface.tonal.default, text: colors.icon.disabled },
    selectedText: colors.text.fixed.inverse.primary,
    chip: {
      minWidth: spacing[48] * fontScale,
      alignItems: 'center',
      paddingVertical: spacing[4],
      paddingHorizontal: spacing[8],
      borderRadius: radius.xs,
    },
    text: { ...typeface.label.xs, textAlign: 'center' },
  };
});
