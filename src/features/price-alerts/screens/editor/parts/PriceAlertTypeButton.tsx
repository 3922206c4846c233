/*
 * Draws the pill that shows whether the alert fires once or repeatedly, and reports a press to its
 * parent, which owns both the choice and the loading state. While loading, the button is disabled
 * and keeps the filled look of a press, with its wording and icon in the disabled colours.
 */
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { priceAlertScreenTestIds as testIds } from '../priceAlertScreenTestIds';

type PriceAlertTypeButtonProps = { isRepeatable: boolean; onPressAlertType: () => void; loading: boolean };

const SLOP = 8;

/** Says how often the alert fires, and leads to the choice. */
export const PriceAlertTypeButton = ({
  isRepeatable,
  onPressAlertType,
  loading,
}: PriceAlertTypeButtonProps) => {
  const styles = useStyles();
  // The title is not drawn. A screen reader gets it in front of the current choice, since the
  // choice alone does not tell what it is about.
  const { oneTime, recurring, title } = useStrings().priceAlerts.type;
  const name = isRepeatable ? recurring : oneTime;
  return (
    <Pressable
      testID={testIds.priceAlertTypeButton}
      accessibilityRole="button"
      accessibilityLabel={`${title}: ${name}`}
      accessibilityState={{ disabled: loading }}
      disabled={loading}
      hitSlop={SLOP}
      onPress={onPressAlertType}
      style={({ pressed }) => [styles.pill, (loading || pressed) && styles.filled]}
    >
      <TextView
        testID={testIds.priceAlertTypeButtonWording}
        preset="Label/XS"
        color={loading ? 'disabled' : 'default'}
      >
        {name}
      </TextView>
      <IconView
        testID={testIds.priceAlertTypeButtonIcon}
        icon="ChevronDown"
        size={16}
        tint={loading ? styles.disabledColor : undefined}
      />
    </Pressable>
  );
};

/**
 * `disabledColor` is a bare colour for the icon's tint, not a style. `filled` makes the border
 * transparent instead of removing it, so the pill keeps its size while pressed.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  disabledColor: colors.icon.disabled,
  pill: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[4],
    paddingHorizontal: spacing[12],
    paddingVertical: 6,
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    borderRadius: radius.pill,
  },
  filled: { borderColor: 'transparent', backgroundColor: colors.surface.tonal.default },
}));
