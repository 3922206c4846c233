/*
 * Asks the user to confirm a switch of account and names the account's number in the message.
 * Whether it shows, and whether its button is busy, is decided by the view model, which also
 * handles closing and confirming.
 */
import { observer } from 'mobx-react-lite';
import { ConfirmationModal } from '#/legacy-ui/components/modals/ConfirmationModal';
import { TextView } from '#/ui-kit/components/text/TextView';
import { accountCardTestIds } from '../../../components/accountCardTestIds';
import type { TradingAccountsViewModel } from '../../../view-models/TradingAccountsViewModel';

const ids = accountCardTestIds.confirmActivation;
const message = { marginBottom: 16 };

export const SwitchConfirmationComponent = observer(
  ({ viewModel }: { viewModel: TradingAccountsViewModel }) => {
    const texts = viewModel.strings.overview.account.switchAccounts.confirmActivation;
    // The order matters: the busy flag is set first, and the switch waits for the next animation
    // frame. Run at once, the switch could hold up the thread before the busy button is drawn.
    const confirm = () => {
      viewModel.setIsSwitchingAccount(true);
      requestAnimationFrame(viewModel.onConfirmationModalButtonPress);
    };
    return (
      <ConfirmationModal
        testID={ids.modal}
        isShowing={viewModel.isConfirmationModalShowing}
        closeModal={viewModel.onConfirmationModalClose}
        title={texts.title}
        primaryButtonTitle={texts.confirm}
        primaryButtonVariant="default"
        onPrimaryButtonClick={confirm}
        isLoading={viewModel.isSwitchingAccount}
        screenId="Switch Trading Account"
        location={viewModel.params.location ?? 'Portfolio - Switch Trading Account'}
      >
        <TextView testID={ids.text} color="secondary" align="center" style={message}>
          {texts.message}
          <TextView preset="Label/MD">{` ${viewModel.accountNumber ?? ''} `}</TextView>
          {texts.messageLast}
        </TextView>
      </ConfirmationModal>
    );
  },
);
