/*
 * Puts a currency sign or a unit beside dots that stand for the figure. The formatter is used only
 * to learn the sign and its side, so the real amount is never passed in. Both kinds of symbol then
 * share one path, which settles the order of the row.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { DotsHidePriceView } from '#/features/accounts/components/DotsHidePriceView';
import { MASK_CHARACTER } from '#/features/instruments/logic/numericalFormatter';
import { isRTL } from '#/platform/language/layoutDirection';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { getTextColor, type TextPreset } from '#/ui-kit/components/text/textStyles';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

/**
 * A unit without a `position` stands left of the dots.
 */
type MaskedAmountSymbol =
  | { kind: 'currency'; code: string | undefined }
  | { kind: 'unit'; value: string; position?: 'left' | 'right' };

export type MaskedAmountViewProps = {
  symbol: MaskedAmountSymbol;
  preset?: TextPreset;
  color?: 'default' | 'inverse' | 'disabled';
  dotSize?: number;
  testID?: string;
};

/** An amount that the user has hidden: its currency or unit, and dots. */
export const MaskedAmountView = observer(
  ({ symbol, preset = 'Label/SM', color = 'default', dotSize = 4, testID }: MaskedAmountViewProps) => {
    const { formatCurrency } = useStores().numericFormatterStore;
    const { colors } = useUIKitTheme();
    // Formats a zero under a single mask character. If the result begins with the mask, the
    // currency belongs after the figure.
    const text =
      symbol.kind === 'unit'
        ? symbol.value
        : formatCurrency({ value: '0', currencyCode: symbol.code, isMasking: true, maskingLength: 1 });
    const isAfterDots =
      symbol.kind === 'unit' ? symbol.position === 'right' : text.startsWith(MASK_CHARACTER);
    // An amount runs from left to right in every layout.
    const isLastInRow = isAfterDots !== isRTL;
    // `replace` with a string takes out the first match only, which is enough for a mask of length
    // 1. If nothing remains, the dots stand alone.
    const name = text.replace(MASK_CHARACTER, '').trim();
    const label = !!name && (
      <TextView preset={preset} color={color}>
        {name}
      </TextView>
    );
    // A row is mirrored in a right-to-left layout, so there a sign meant for the right of the dots
    // has to be the first child.
    return (
      <View testID={testID} style={styles.row}>
        {!isLastInRow && label}
        <DotsHidePriceView size={dotSize} color={getTextColor(colors, color)} />
        {isLastInRow && label}
      </View>
    );
  },
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 4 } });
