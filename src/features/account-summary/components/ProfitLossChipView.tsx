import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { DotsHidePriceView } from '#/features/accounts/components/DotsHidePriceView';
import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { typeface } from '#/ui-kit/tokens/typography';
import { profitLossChipTestIds as testIds } from './equityCardTestIds';
import { getProfitLossChipUIKitColors } from './getProfitLossChipUIKitColors';

const TYPEFACES = {
  // A line of odd height sits too high in the pill.
  full: { ...typeface.body.sm, lineHeight: 20 },
  compact: typeface.label.xs,
  small: typeface.body.xs,
};

type ProfitLossChipViewProps = {
  /** Formatted figures, side by side. */
  values: readonly string[];
  state?: ProfitLossState;
  displayType?: keyof typeof TYPEFACES;
  /** Dots stand for all that it holds, and its colour tells nothing. */
  isMasked?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
};

/** A profit or a loss in a green or a red pill. */
export const ProfitLossChipView = ({
  values,
  state,
  displayType = 'full',
  isMasked = false,
  containerStyle,
  titleStyle,
  children,
}: ProfitLossChipViewProps) => {
  const { color, backgroundColor } = getProfitLossChipUIKitColors(
    useUIKitTheme(),
    isMasked ? 'neutral' : state,
  );
  const style = [styles.chip, { backgroundColor }, containerStyle];
  if (isMasked) {
    return (
      <View style={style}>
        <View testID={testIds.dots}>
          <DotsHidePriceView size={4} />
        </View>
      </View>
    );
  }
  return (
    <View testID={testIds.container} style={style}>
      {values.map((value, index) => (
        <NumberView
          // biome-ignore lint/suspicious/noArrayIndexKey: a figure keeps its place while it changes
          key={index}
          testID={`${testIds.text}.${index}`}
          style={[TYPEFACES[displayType], { color }, titleStyle]}
        >
          {value}
        </NumberView>
      ))}
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[4],
    minHeight: 24,
    paddingHorizontal: spacing[8],
    borderRadius: radius.pill,
  },
});
