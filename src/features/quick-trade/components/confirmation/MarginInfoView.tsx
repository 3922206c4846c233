/*
 * Shows the trade size and the required margin side by side, with a help button that opens an
 * explanation below them. The component keeps no state of its own: the parent holds whether the
 * explanation is open and changes it when the button is pressed. Both amounts go to FigureView
 * unresolved, so one that follows the price redraws alone.
 */
import { View } from 'react-native';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { HelpIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { useStrings } from '#/localisation/useStrings';
import type { Derived } from '#/state/Derived';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { FigureView } from './FigureView';
import { quickTradeModalTestIds as testIds } from './quickTradeModalTestIds';

type MarginInfoViewProps = {
  tradeSize: Derived<string>;
  marginRequired: Derived<string>;
  /**
   * Decides whether the explanation is drawn and is also announced as the button's expanded state,
   * so what is seen and what is read out agree.
   */
  tooltipOpen: boolean;
  /**
   * The icon is only 14 wide, but a hitSlop of 24 on each side gives 14 + 2 × 24 = 62 units to
   * tap.
   */
  onTooltipPress: () => void;
};

/** What the trade is worth, and what it takes of the free margin. */
export const MarginInfoView = ({
  tradeSize,
  marginRequired,
  tooltipOpen,
  onTooltipPress,
}: MarginInfoViewProps) => {
  // The figure carries the marginRequired test id itself, and the button adds ".help" to it, so
  // the two can be found apart.
  const styles = useStyles();
  const { margin, quickTradeModal } = useStrings().instrumentScreen;
  return (
    <View style={styles.box}>
      <View style={styles.columns}>
        <View style={styles.column}>
          <TextView preset="Body/XS" color="secondary">
            {quickTradeModal.tradeSize}
          </TextView>
          <FigureView testID={testIds.tradeSize} value={tradeSize} style={styles.figure} />
        </View>
        <View style={[styles.column, styles.end]}>
          <View style={styles.label}>
            <TextView preset="Body/XS" color="secondary" align="right" style={styles.shrinking}>
              {margin.marginRequired}
            </TextView>
            <SvgButton
              testID={`${testIds.marginRequired}.help`}
              accessibilityLabel={margin.marginRequired}
              accessibilityState={{ expanded: tooltipOpen }}
              Icon={HelpIconSVG}
              width={14}
              fillSecondary={styles.iconColor}
              hitSlop={24}
              onPress={onTooltipPress}
            />
          </View>
          <FigureView testID={testIds.marginRequired} value={marginRequired} style={styles.figure} />
        </View>
      </View>
      {tooltipOpen && (
        <TextView preset="Body/XS" color="secondary">
          {quickTradeModal.marginRequirementDescription}
        </TextView>
      )}
    </View>
  );
};

/**
 * The automatic start margin on the end column keeps it against the far edge, also after it has
 * wrapped onto a line of its own. The full maximum width stops a column from growing beyond the
 * box.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, typeface } }) => ({
  iconColor: colors.icon.secondary,
  box: {
    gap: spacing[12],
    padding: spacing[12],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
  // Large text puts one below the other: broken in two, an amount would read as another one.
  columns: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing[16], rowGap: spacing[8] },
  column: { maxWidth: '100%', gap: spacing[4] },
  end: { alignItems: 'flex-end', marginStart: 'auto' },
  label: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  shrinking: { flexShrink: 1 },
  figure: typeface.label.md,
}));
