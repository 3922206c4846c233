import { observer } from 'mobx-react-lite';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { CloseIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { Appearing } from '#/platform/animation/Appearing';
import { spacing } from '#/ui-kit/tokens/layout';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { rowTestIds } from './rowTestIds';

// Clear of the touch area of the last row's close button.
const style = { marginTop: spacing[20] };

type InstrumentPortfolioCloseAllButtonViewProps = {
  model: {
    tradesViewModel: Pick<TradesViewModel, 'isEmptyTradeView' | 'buttonTitle'>;
    onCloseTrades: () => void;
  };
};

/** The link under an instrument's trades that closes or cancels all of them. */
export const InstrumentPortfolioCloseAllButtonView = observer(
  ({ model }: InstrumentPortfolioCloseAllButtonViewProps) => (
    <Appearing isShown={!model.tradesViewModel.isEmptyTradeView} style={style}>
      <BaseButton
        buttonType="Link"
        LeftIcon={CloseIconSVG}
        text={model.tradesViewModel.buttonTitle}
        onPress={() => model.onCloseTrades()}
        testID={rowTestIds.closeAllButton}
      />
    </Appearing>
  ),
);
