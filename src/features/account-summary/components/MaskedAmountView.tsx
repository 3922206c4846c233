import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { DotsHidePriceView } from '#/features/accounts/components/DotsHidePriceView';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { getTextColor, type TextPreset } from '#/ui-kit/components/text/textStyles';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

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
    const text =
      symbol.kind === 'unit'
        ? symbol.value
        : formatCurrency({ value: '0', currencyCode: symbol.code, isMasking: true, maskingLength: 0 });
    const isAfterDots = symbol.kind === 'unit' && symbol.position === 'right';
    const label = !!text && (
      <TextView preset={preset} color={color}>
        {text}
      </TextView>
    );
    return (
      <View testID={testID} style={styles.row}>
        {!isAfterDots && label}
        <DotsHidePriceView size={dotSize} color={getTextColor(colors.text, color)} />
        {isAfterDots && label}
      </View>
    );
  },
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 4 } });
