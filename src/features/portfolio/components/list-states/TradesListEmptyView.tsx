import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { type EmptyTradeStyles, EmptyTradeView } from './EmptyTradeView';
import { type TradesListErrorStyles, TradesListErrorView } from './TradesListErrorView';
import { TradesListLoadingView } from './TradesListLoadingView';

type TradesListEmptyViewProps = {
  model: Pick<TradesViewModel, 'isLoading' | 'hasError' | 'isEmptyTradeView' | 'emptyViewProps'>;
  testId: string;
  skeletonCount: number;
  emptyTradeViewStyles?: EmptyTradeStyles;
  errorViewStyles?: TradesListErrorStyles;
  /** Stands in place of the built-in empty view. */
  emptyTradeView?: ReactNode;
  /** Stands in place of the built-in error view. */
  consolidatedPortfolioErrorView?: ReactNode;
};

/** Why a list of trades has no rows. It says that there are none only when that is known. */
export const TradesListEmptyView = observer(
  ({
    model,
    testId,
    skeletonCount,
    emptyTradeViewStyles,
    errorViewStyles,
    emptyTradeView,
    consolidatedPortfolioErrorView,
  }: TradesListEmptyViewProps) => {
    if (model.isLoading) return <TradesListLoadingView skeletonCount={skeletonCount} />;
    if (model.hasError) return consolidatedPortfolioErrorView ?? <TradesListErrorView {...errorViewStyles} />;
    if (!model.isEmptyTradeView) return null;
    return (
      emptyTradeView ?? <EmptyTradeView testID={testId} {...model.emptyViewProps} {...emptyTradeViewStyles} />
    );
  },
);
