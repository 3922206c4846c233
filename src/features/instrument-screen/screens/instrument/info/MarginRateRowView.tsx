/*
 * Draws a small arrow button that keeps no state of its own: isExpanded picks the arrow and is
 * announced to screen readers, and a press is merely reported to the caller. TradingConditionsView
 * ties it to the same flag that opens the tiers.
 */
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { ArrowDownSVG, ArrowUpSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { useStrings } from '#/localisation/useStrings';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { infoTabTestIds } from './infoTabTestIds';

type MarginRateRowViewProps = { isExpanded: boolean; onPress: () => void };

/** The button that opens and closes the table of margin tiers. */
export const MarginRateRowView = ({ isExpanded, onPress }: MarginRateRowViewProps) => {
  const styles = useStyles();
  // The handler is wrapped so that the caller's function is called without the arguments of the
  // press.
  return (
    <SvgButton
      testID={infoTabTestIds.marginRateToggle}
      accessibilityLabel={useStrings().instrumentScreen.infoSheet.labels.marginRate}
      accessibilityState={{ expanded: isExpanded }}
      Icon={isExpanded ? ArrowUpSVG : ArrowDownSVG}
      width={16}
      height={16}
      fillSecondary={styles.arrowColor}
      hitSlop={10}
      buttonStyles={styles.button}
      onPress={() => onPress()}
    />
  );
};

/**
 * The box measures 24 and the hit slop adds 10 on each side, which makes a touch area of 44 by 44
 * around an arrow of 16.
 */
const useStyles = makeStyles(({ theme: { colors, radius } }) => ({
  arrowColor: colors.text.primary,
  button: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.xs,
    backgroundColor: colors.surface.tonal.default,
  },
}));
