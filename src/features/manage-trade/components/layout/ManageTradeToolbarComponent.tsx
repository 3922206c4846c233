/*
 * Sets up the keyboard toolbar for the stop loss and take profit fields, with a key for the sign
 * only while the focused one holds something other than a price.
 */
import { observer } from 'mobx-react-lite';
import { CustomKeyboardToolbarView } from '#/features/order-entry/components/toolbar/CustomKeyboardToolbarView';
import { SLTPUnit, type SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';

type ManageTradeToolbarComponentProps = {
  model: { readonly stopLoss: SLTPViewModel | undefined; readonly takeProfit: SLTPViewModel | undefined };
  /**
   * Has to match the name of the PortalHost that ManageTradeLayout renders.
   */
  hostName: string;
};

/** The keyboard for numbers has no minus, which a distance or an amount may need. */
export const ManageTradeToolbarComponent = observer(
  ({ model: { stopLoss, takeProfit }, hostName }: ManageTradeToolbarComponentProps) => {
    // An editor that is undefined is passed over. With take profit focused on a unit other than
    // Price, takeProfit is found and the key changes its sign. On Price nothing is found, and both
    // icon and handler are undefined.
    const signed = [stopLoss, takeProfit].find(
      (editor) => editor?.isInputFocused && editor.selectedTab !== SLTPUnit.Price,
    );
    return (
      <CustomKeyboardToolbarView
        isToolbarEnabled
        hostName={hostName}
        leftIcon={signed && 'PlusMinus'}
        leftIconPress={signed?.onPositiveNegativeSignPress}
      />
    );
  },
);
