/*
 * Draws the other body of the margin sheet: an optional switch between the sides, a summary box
 * with side, size and margin, then rows for the remaining figures. The Derived figures pass
 * through unresolved, and the small observers MarginFigure and ModalRowView read them, so a new
 * figure redraws its own part and not the entire body. Choosing a side goes up through
 * onTradeSelect, and the caller answers with new props.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useStrings } from '#/localisation/useStrings';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { type Derived, resolveDerived } from '#/state/Derived';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { marginRequiredTestIds as testIds } from '../marginRequiredTestIds';
import { ModalRowView } from './ModalRowView';
import { TradeSwitchView } from './TradeSwitchView';

type MarginRequiredModalViewProps = {
  /**
   * When false the switch is left out, and the side can be read only from the word in the summary
   * box.
   */
  isSideSliderAvailable: boolean;
  onTradeSelect: (position: number) => void;
  /** The word for it. */
  side: string;
  /**
   * Used by the switch alone, while side is what the summary shows. Nothing here derives one from
   * the other, so the caller must keep them in step.
   */
  tradeSide: ProtoOrvoTradeSide;
  lots: string;
  /**
   * A plain string that goes to a row as its Derived subValue, so a Derived may also be a bare
   * value.
   */
  symbolName: string;
  isErrorStateVisible: boolean;
  onAddFundsPress: () => void;
  price: Derived<string>;
  marginRequired: Derived<string>;
  notionalValue: Derived<string>;
  marginRate: Derived<string>;
  conversionRate: Derived<string>;
  /**
   * Stands in small type under the conversion rate. ModalRowView leaves that line out when it
   * resolves to an empty text.
   */
  conversionRateCurrency: Derived<string>;
};

/** It goes on from the title. Only its first letter is small, for some languages write nouns with a capital. */
const continueTitle = (text: string): string => text.charAt(0).toLowerCase() + text.slice(1);

/**
 * An observer of its own, because the body around it is not one and would miss a change of the
 * margin. The error colour comes last in the list so that it wins over the colour of the typeface;
 * when isError is false, that entry is simply ignored.
 */
const MarginFigure = observer(({ value, isError }: { value: Derived<string>; isError: boolean }) => {
  const styles = useStyles();
  return (
    <NumberView
      testID={testIds.marginRequired}
      value={resolveDerived(value)}
      style={[styles.strong, styles.figure, isError && styles.error]}
    />
  );
});

/** The older body of the sheet. */
export const MarginRequiredModalView = ({
  isSideSliderAvailable,
  onTradeSelect,
  side,
  tradeSide,
  lots,
  symbolName,
  isErrorStateVisible,
  onAddFundsPress,
  ...figures
}: MarginRequiredModalViewProps) => {
  const styles = useStyles();
  const { instrumentScreen, tradingScreen } = useStrings();
  const { BaseCard, marginRequired } = tradingScreen.orderEntry;
  // Of these labels only notionalValueSub goes through continueTitle, which would turn "Total
  // Value" into "total Value". An empty text stays empty, and the row then draws no description.
  const { labels } = marginRequired.marginRequiredModal;
  return (
    <View testID={testIds.view} style={styles.body}>
      {isSideSliderAvailable && <TradeSwitchView tradeSide={tradeSide} onTradeSelect={onTradeSelect} />}
      <View style={styles.summary}>
        <View style={styles.line}>
          <TextView testID={testIds.side} preset="Body/SM" color="secondary">
            {side}
          </TextView>
          <TextView preset="Body/SM" color="secondary" align="right" style={styles.shrinking}>
            {instrumentScreen.margin.marginRequired}
          </TextView>
        </View>
        <View style={styles.line}>
          <TextView testID={testIds.lots} preset="Label/MD" style={styles.shrinking}>
            {lots}
          </TextView>
          <MarginFigure value={figures.marginRequired} isError={isErrorStateVisible} />
        </View>
      </View>
      <ModalRowView
        testID={testIds.notional}
        title={labels.notionalValue}
        description={continueTitle(labels.notionalValueSub)}
        value={figures.notionalValue}
      />
      <ModalRowView
        testID={testIds.atPrice}
        title={labels.atPrice}
        value={figures.price}
        subValue={symbolName}
      />
      <ModalRowView
        testID={testIds.marginRate}
        title={labels.marginRate}
        description={labels.marginRateSub}
        value={figures.marginRate}
      />
      <ModalRowView
        testID={testIds.conversionRate}
        title={labels.conversionRate}
        value={figures.conversionRate}
        subValue={figures.conversionRateCurrency}
      />
      {isErrorStateVisible && (
        <BaseButton
          testID={testIds.addFundsButton}
          buttonType="Primary"
          buttonSize="Large"
          allowFontScaling={false}
          text={BaseCard.button}
          onPress={onAddFundsPress}
        />
      )}
    </View>
  );
};

/**
 * The size and the margin figure may both shrink, and so may the margin's title, so long texts
 * wrap inside the box instead of running out of it.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, typeface } }) => ({
  body: { gap: spacing[16] },
  summary: {
    gap: spacing[4],
    padding: spacing[12],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.secondary,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing[16] },
  shrinking: { flexShrink: 1 },
  strong: typeface.label.md,
  figure: { flexShrink: 1, textAlign: 'right' },
  error: { color: colors.text.error },
}));
