import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { TradesCloseSheet } from '#/features/portfolio/components/close-sheet/TradesCloseSheet';
import { buildTestIds } from '#/test-ids/buildTestIds';
import type { InstrumentScreenViewModel } from '../view-models/InstrumentScreenViewModel';

const testIds = buildTestIds('instrumentScreen.tabs.chart.closeSymbolModal', {
  modal: true,
  profitLossContainer: true,
  profitLossValue: true,
  profitLossLabel: true,
  disclaimer: true,
  accordion: true,
});

/** Confirms the closing of an instrument's trades. Its code is fetched only once there is a trade to close. */
export const InstrumentCloseSheet = observer(({ model }: { model: InstrumentScreenViewModel }) => {
  // It stays when the last trade goes, to slide out.
  const [isNeeded, setIsNeeded] = useState(false);
  if (!isNeeded && model.positions.length + model.orders.length > 0) setIsNeeded(true);
  return isNeeded && <TradesCloseSheet model={model.tradesViewModel} testIds={testIds} />;
});
