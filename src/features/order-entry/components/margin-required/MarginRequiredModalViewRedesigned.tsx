/*
 * Draws one body of the margin sheet: a disclaimer, rows that pair a title with a figure and, in
 * the error state, a button for adding funds. Labels, side and size come in as ready strings,
 * while the price, margin and rates arrive as Derived values and go down to the rows unresolved.
 * The component keeps no state of its own: its caller decides whether the notional row is unfolded
 * and what the presses do.
 */
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import type { Derived } from '#/state/Derived';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { MarginRequiredDetailRowView } from './MarginRequiredDetailRowView';
import { MarginRequiredNotionalRowView } from './MarginRequiredNotionalRowView';
import { marginRequiredTestIds as testIds } from './marginRequiredTestIds';

type MarginRequiredModalViewRedesignedProps = {
  /** The word for it. */
  side: string;
  lots: string;
  reservationDisclaimer: string;
  sideLabel: string;
  sizeLabel: string;
  atPriceLabel: string;
  conversionRateLabel: string;
  /**
   * One flag does two things: it marks the margin row as an error and brings in the button at the
   * bottom, so the two appear and go together.
   */
  isErrorStateVisible: boolean;
  isNotionalInfoExpanded: boolean;
  onNotionalInfoPress: () => void;
  onAddFundsPress: () => void;
  /**
   * Left unresolved on purpose down to the rows. This component is not an observer, so an
   * observable read here would not make it draw again.
   */
  price: Derived<string>;
  marginRequired: Derived<string>;
  notionalValue: Derived<string>;
  marginRate: Derived<string>;
  conversionRate: Derived<string>;
};

/** The newer body of the sheet. */
export const MarginRequiredModalViewRedesigned = ({
  isErrorStateVisible,
  isNotionalInfoExpanded,
  onNotionalInfoPress,
  onAddFundsPress,
  ...texts
}: MarginRequiredModalViewRedesignedProps) => {
  const styles = useStyles();
  const { instrumentScreen, tradingScreen } = useStrings();
  // Here marginRequired is a group of strings. The figure of the same name stays under texts,
  // which keeps the two apart.
  const { BaseCard, marginRequired } = tradingScreen.orderEntry;
  const { labels } = marginRequired.marginRequiredModal;
  return (
    <View testID={testIds.view} style={styles.body}>
      <TextView testID={`${testIds.view}.disclaimer`} preset="Body/SM" color="secondary">
        {texts.reservationDisclaimer}
      </TextView>
      <MarginRequiredDetailRowView testID={testIds.side} title={texts.sideLabel} value={texts.side} />
      <MarginRequiredDetailRowView testID={testIds.lots} title={texts.sizeLabel} value={texts.lots} />
      <MarginRequiredDetailRowView
        testID={testIds.marginRequired}
        title={instrumentScreen.margin.marginRequired}
        value={texts.marginRequired}
        isError={isErrorStateVisible}
      />
      <MarginRequiredNotionalRowView
        testID={testIds.notional}
        title={labels.notionalValue}
        value={texts.notionalValue}
        description={labels.notionalValueSub}
        isExpanded={isNotionalInfoExpanded}
        onInfoPress={onNotionalInfoPress}
      />
      <MarginRequiredDetailRowView testID={testIds.atPrice} title={texts.atPriceLabel} value={texts.price} />
      <MarginRequiredDetailRowView
        testID={testIds.marginRate}
        title={labels.marginRate}
        value={texts.marginRate}
      />
      <MarginRequiredDetailRowView
        testID={testIds.conversionRate}
        title={texts.conversionRateLabel}
        value={texts.conversionRate}
      />
      {isErrorStateVisible && (
        <ButtonView
          testID={testIds.addFundsButton}
          variant="default"
          size="lg"
          isFullWidth
          text={BaseCard.button}
          onPress={onAddFundsPress}
        />
      )}
    </View>
  );
};

/**
 * A gap lies only between children that are drawn, so without the button no empty space is left at
 * the end.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({ body: { gap: spacing[16] } }));
