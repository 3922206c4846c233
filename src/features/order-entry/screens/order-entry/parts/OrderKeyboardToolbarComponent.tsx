import { observer } from 'mobx-react-lite';
import { CustomKeyboardToolbarView } from '../../../components/toolbar/CustomKeyboardToolbarView';
import type { OrderEntryScreenViewModel } from '../../../view-models/OrderEntryScreenViewModel';

type OrderKeyboardToolbarComponentProps = { viewModel: OrderEntryScreenViewModel; hostName: string };

/** The keyboard for numbers has no minus, which a distance or an amount may need. */
export const OrderKeyboardToolbarComponent = observer(
  ({ viewModel, hostName }: OrderKeyboardToolbarComponentProps) => (
    <CustomKeyboardToolbarView
      isToolbarEnabled
      hostName={hostName}
      leftIcon={viewModel.showKeyboardToolbarLeftIcon ? 'PlusMinus' : undefined}
      leftIconPress={viewModel.onPressKeyboardToolbarLeftIcon}
    />
  ),
);
