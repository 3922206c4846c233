/*
 * Shows either placeholder blocks or the ticket's fields, depending on whether the view model has
 * a lotsInput yet. As an observer it changes over by itself when that input appears. The ref and
 * height of the scroll area only pass through here, on to the protection fields.
 */
import { observer } from 'mobx-react-lite';
import type { RefObject } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { FieldsLoadingView } from '../../../components/FieldsLoadingView';
import { ProtectionsComponent } from '../../../components/protection/ProtectionsComponent';
import type { OrderEntryScreenViewModel } from '../../../view-models/OrderEntryScreenViewModel';
import { orderEntryTestIds } from '../orderEntryTestIds';
import { PendingOrderComponent } from './PendingOrderComponent';
import { SizeComponent } from './SizeComponent';

type OrderFieldsComponentProps = {
  viewModel: OrderEntryScreenViewModel;
  scrollRef: RefObject<ScrollViewInstance | null>;
  /**
   * Undefined until the scroll area has had its first layout.
   */
  containerHeight: number | undefined;
};

/** Of the size field, its slider and the margin. */
const LOADING = [56, 8, 40];

/** What the user sets of the order. Until the instrument is known there is nothing to set. */
export const OrderFieldsComponent = observer(({ viewModel, ...area }: OrderFieldsComponentProps) => {
  // Held in a constant, so that the check narrows its type and SizeComponent is given an input
  // that exists.
  const { lotsInput } = viewModel;
  if (!lotsInput) return <FieldsLoadingView testID={orderEntryTestIds.loading} heights={LOADING} />;
  return (
    <>
      <SizeComponent viewModel={viewModel} lotsInput={lotsInput} />
      <PendingOrderComponent viewModel={viewModel} />
      <ProtectionsComponent
        stopLoss={viewModel.stopLoss}
        takeProfit={viewModel.takeProfit}
        ratio={viewModel}
        {...area}
      />
    </>
  );
});
