/*
 * Lists order size, leverage, exposure and overnight interest from one view model, and decides
 * which of them get a sheet that explains them. On a spread bet account the order size is a plain
 * row, and the exposure sheet goes without its description and lot size. The sheets share the view
 * model, which tells them apart by type. The figures go down as functions, so a tick is read in
 * the row that shows it and not here.
 */
import { observer } from 'mobx-react-lite';
import type { InfoTabViewModel } from '../../view-models/InfoTabViewModel';
import { ExplainedFigureComponent } from './ExplainedFigureComponent';
import { InfoTabRowView } from './InfoTabRowView';
import { infoTabTestIds as testIds } from './infoTabTestIds';

/** The figures that positions and orders have in common. */
export const TradeFiguresComponent = observer(({ vm }: { vm: InfoTabViewModel }) => {
  // Read in this render, unlike the figures, because it decides which rows exist at all.
  const { isSpreadBetAccount } = vm;
  // Only texts are taken out here. Destructuring a figure in the same way would make this observer
  // depend on it, and each tick would redraw the whole list. Mind the names: `exposure` is the set
  // of texts, vm.exposure the figure. That figure appears twice, as the value of the row and as
  // the last line of its sheet, below the quantity, price and trade size.
  const { exposure, leverage, orderSize, overnightInterest } = vm.texts;
  return (
    <>
      {isSpreadBetAccount ? (
        <InfoTabRowView testID={testIds.orderSize} label={orderSize.title} value={() => vm.orderSize} />
      ) : (
        <ExplainedFigureComponent
          testID={testIds.orderSize}
          vm={vm}
          type="OrderSize"
          title={orderSize.title}
          value={() => vm.orderSize}
          description={vm.orderSizeInfo}
        >
          <InfoTabRowView
            testID={`${testIds.orderSize}.calculation`}
            label={vm.orderSizeCalculationLabel}
            value={() => vm.points}
          />
        </ExplainedFigureComponent>
      )}
      <InfoTabRowView testID={testIds.leverage} label={leverage} value={() => vm.leverage} />
      <ExplainedFigureComponent
        testID={testIds.exposure}
        vm={vm}
        type="Exposure"
        title={exposure.title}
        value={() => vm.exposure}
        description={isSpreadBetAccount ? undefined : exposure.description}
      >
        <InfoTabRowView
          testID={`${testIds.exposure}.quantity`}
          label={exposure.quantity}
          value={() => vm.quantity}
        />
        {!isSpreadBetAccount && (
          <InfoTabRowView
            testID={`${testIds.exposure}.lotSize`}
            label={exposure.lotSize}
            value={() => vm.lotSize}
          />
        )}
        <InfoTabRowView testID={`${testIds.exposure}.price`} label={exposure.price} value={() => vm.price} />
        <InfoTabRowView
          testID={`${testIds.exposure}.tradeSize`}
          label={exposure.tradeSize}
          value={() => vm.tradeSize}
        />
        <InfoTabRowView
          testID={`${testIds.exposure}.accountCurrency`}
          label={vm.accountCurrencyLabel}
          value={() => vm.exposure}
        />
      </ExplainedFigureComponent>
      <ExplainedFigureComponent
        testID={testIds.overnightInterest}
        vm={vm}
        type="OvernightInterest"
        title={overnightInterest.title}
        value={() => vm.overnightInterest}
        description={overnightInterest.description}
      />
    </>
  );
});
