import { observer } from 'mobx-react-lite';
import { loadLater } from '#/platform/loading/loadLater';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { type CloseSymbolModalTestIds, closeSymbolTestIds } from './closeSymbolTestIds';

// It brings the animation library, for which no list should wait.
const CloseSymbolModal = loadLater(async () => (await import('./CloseSymbolModal')).CloseSymbolModal);

type Props = { model: TradesViewModel; testIds?: CloseSymbolModalTestIds; isInTab?: boolean };

/** The confirmation sheet of a list of trades. It alone follows the ticking figure, and only while it is open. */
export const TradesCloseSheet = observer(({ model, testIds = closeSymbolTestIds, isInTab }: Props) => (
  <CloseSymbolModal
    testIds={testIds}
    {...(model.portfolio.confirmation.isModalShowing && {
      ...model.closeSymbolModalProps,
      isShowing: true,
      symbol: model.selectedSymbol,
      isStale: model.portfolio.isStale,
      isFromFoot: isInTab && model.isWholeListSelected,
    })}
  />
));
