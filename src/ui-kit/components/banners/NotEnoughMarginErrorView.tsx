/*
 * Fills in a `BannerView` with a warning icon, red colours and a button that calls
 * `onAddFundsPress`. `isCompact` switches the colours, the border, the description's colour and
 * the button's size together. The label, the description and `testID` pass straight through to the
 * banner.
 */
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ButtonView } from '../buttons/ButtonView';
import { BannerView } from './BannerView';

type NotEnoughMarginErrorViewProps = {
  label: string;
  description?: string;
  addFundsLabel: string;
  onAddFundsPress: () => void;
  /** For a place among the figures of an order. */
  isCompact?: boolean;
  testID?: string;
  /**
   * Goes to the button, while `testID` goes to the banner around it.
   */
  actionButtonTestID?: string;
};

/** Says that the margin is short, beside the button that mends it. */
export const NotEnoughMarginErrorView = ({
  addFundsLabel,
  onAddFundsPress,
  isCompact = false,
  actionButtonTestID,
  ...props
}: NotEnoughMarginErrorViewProps) => {
  const styles = useStyles();
  return (
    <BannerView
      {...props}
      icon="AlertTriangle"
      hasBorder={isCompact}
      customStyles={isCompact ? styles.compactBanner : styles.banner}
      labelTextStyle={styles.label}
      descriptionTextStyle={isCompact && styles.quiet}
      actionButton={
        <ButtonView
          testID={actionButtonTestID}
          size={isCompact ? 'xs' : 's'}
          text={addFundsLabel}
          onPress={onAddFundsPress}
          style={styles.button}
        />
      }
    />
  );
};

/**
 * `fontScale` is needed as well as the theme, because the least width of the texts grows with the
 * user's font size.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing }, fontScale }) => {
  // The least width makes the row wrap. It is 170 at a font scale of 1 and 204 at 1.2, but at 1.5
  // the product of 255 is cut to 220, so large fonts don't demand ever more room.
  const shape = {
    // A wide button goes below the texts before it squeezes them.
    content: { flexWrap: 'wrap', alignItems: 'center', rowGap: spacing[8] },
    texts: { minWidth: Math.min(170 * fontScale, 220), paddingEnd: spacing[12] },
  } as const;
  return {
    banner: {
      ...shape,
      container: { borderRadius: radius.md, backgroundColor: colors.surface.desaturated.primary },
      stroke: { backgroundColor: colors.surface.accent.red.bold },
      tint: { color: colors.surface.accent.red.bold },
    },
    compactBanner: {
      ...shape,
      container: { backgroundColor: colors.surface.primary },
      stroke: { backgroundColor: colors.surface.negative.default },
      tint: { color: colors.text.error },
    },
    label: { color: colors.text.primary },
    quiet: { color: colors.text.secondary },
    button: { alignSelf: 'center', marginStart: 'auto' },
  };
});
