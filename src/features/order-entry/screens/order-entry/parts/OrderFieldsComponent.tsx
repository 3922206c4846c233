import { observer } from 'mobx-react-lite';
import { PendingOrderComponent } from './PendingOrderComponent';
import { ProtectionsComponent, type ProtectionsComponentProps } from './ProtectionsComponent';
import { SizeComponent } from './SizeComponent';
import { TicketLoadingView } from './TicketLoadingView';

/** What the user sets of the order. Until the instrument is known there is nothing to set. */
export const OrderFieldsComponent = observer((props: ProtectionsComponentProps) => {
  const { viewModel } = props;
  const { lotsInput } = viewModel;
  if (!lotsInput) return <TicketLoadingView />;
  return (
    <>
      <SizeComponent viewModel={viewModel} lotsInput={lotsInput} />
      <PendingOrderComponent viewModel={viewModel} />
      <ProtectionsComponent {...props} />
    </>
  );
});
