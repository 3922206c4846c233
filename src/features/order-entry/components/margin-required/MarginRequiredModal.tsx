/*
 * Puts the explanation of an order's margin into a bottom sheet, in one of two layouts. Whether
 * the sheet is open is up to the margin details model that the host passes in, while a second
 * model, made by a hook, works out what to show from size, side and price. A press for more funds
 * either closes the sheet and then starts the host's own way, or goes to the action of the second
 * model.
 */
import { observer } from 'mobx-react-lite';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { useAfterSheet } from '#/ui-kit/components/sheets/useAfterSheet';
import type { MarginRequiredParameters } from '../../view-models/MarginRequiredModalViewModel';
import { MarginRequiredModalView } from './legacy/MarginRequiredModalView';
import { MarginRequiredModalViewRedesigned } from './MarginRequiredModalViewRedesigned';
import { useMarginRequiredModalViewModel } from './useMarginRequiredModalViewModel';

type MarginRequiredModalProps = MarginRequiredParameters & {
  /** The host's own way to more funds, which begins once the sheet has gone. */
  onAddFunds?: () => void;
  testID?: string;
};

/** The sheet that explains the margin of an order. Its host opens it through the margin details. */
export const MarginRequiredModal = observer(
  ({
    marginDetailsViewModel,
    lots,
    tradeSide,
    price,
    isAtMarginPrice,
    onAddFunds,
    testID = 'MarginRequiredModal',
  }: MarginRequiredModalProps) => {
    const viewModel = useMarginRequiredModalViewModel(
      marginDetailsViewModel,
      lots,
      tradeSide,
      price,
      isAtMarginPrice,
    );
    // The dismiss handler is taken off its model and called on its own, so it must not rely on
    // being called as a method.
    const { marginDetailsModalVisible, onModalDismiss } = marginDetailsViewModel;
    // Holds a request until the sheet reports that it has gone. Opening the sheet again before
    // that withdraws it.
    const funds = useAfterSheet(marginDetailsModalVisible, () => onAddFunds?.());
    const onAddFundsPress = () => {
      // The request is made before the sheet is told to close, so it is already in place when the
      // end of the exit is reported.
      funds.ask();
      onModalDismiss();
    };
    return (
      <BottomSheetView
        testID={testID}
        visible={marginDetailsModalVisible}
        onClose={onModalDismiss}
        onDismiss={funds.onGone}
        headerTitle={viewModel.strings.instrumentScreen.margin.marginRequired}
        headerTitleProps={{ numberOfLines: 2 }}
        bottomInset={0}
      >
        <Body
          viewModel={viewModel}
          onAddFundsPress={onAddFunds ? onAddFundsPress : viewModel.onAddFundsPress}
        />
      </BottomSheetView>
    );
  },
);

/**
 * The model's type is taken from the hook, so the two cannot drift apart.
 */
type BodyProps = {
  viewModel: ReturnType<typeof useMarginRequiredModalViewModel>;
  onAddFundsPress: () => void;
};

/**
 * An observer of its own, so that a change of side, size or error state redraws the content
 * without the sheet around it.
 */
const Body = observer(({ viewModel, onAddFundsPress }: BodyProps) => {
  // What both layouts need. Side, size and error state are read right here and redraw the whole
  // body when they change.
  const common = {
    side: viewModel.tradeSideString,
    lots: viewModel.lotsString,
    isErrorStateVisible: viewModel.isErrorStateVisible,
    onAddFundsPress,
    // Functions, for prices move these figures: each is read where it is drawn.
    price: () => viewModel.formattedPrice,
    marginRequired: () => viewModel.marginDetails.marginRequired,
    notionalValue: () => viewModel.notionalValueWithCurrency,
    marginRate: () => viewModel.marginDetails.marginRate,
    conversionRate: () => viewModel.conversionRateString,
  };
  // The newer layout gets its labels and the switch for the notional explanation. The older one
  // gets the choice of side instead, along with the symbol and the currency of the conversion
  // rate.
  return viewModel.isMarginRequiredModalUpliftEnabled ? (
    <MarginRequiredModalViewRedesigned
      {...common}
      reservationDisclaimer={viewModel.reservationDisclaimer}
      sideLabel={viewModel.sideLabel}
      sizeLabel={viewModel.sizeLabel}
      atPriceLabel={viewModel.atPriceLabel}
      conversionRateLabel={viewModel.conversionRateLabel}
      isNotionalInfoExpanded={viewModel.isNotionalInfoExpanded}
      onNotionalInfoPress={viewModel.onNotionalInfoPress}
    />
  ) : (
    <MarginRequiredModalView
      {...common}
      isSideSliderAvailable={viewModel.isSliderAvailable}
      onTradeSelect={viewModel.onTradeSelect}
      tradeSide={viewModel.selectedTradeSide}
      symbolName={viewModel.symbolName}
      conversionRateCurrency={() => viewModel.conversionRateCurrency}
    />
  );
});
