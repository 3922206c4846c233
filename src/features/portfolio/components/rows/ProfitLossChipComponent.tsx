import { observer } from 'mobx-react-lite';
import type { ComponentProps } from 'react';
import { ProfitLossChipView } from '#/features/account-summary/components/ProfitLossChipView';
import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import { type Derived, resolveDerived } from '#/state/Derived';

export type DisplayType = ComponentProps<typeof ProfitLossChipView>['displayType'];

type ProfitLossChipComponentProps = {
  profit: Derived<string>;
  profitState: Derived<ProfitLossState>;
  displayType?: DisplayType;
  isMasked?: boolean;
};

/** All of a row that draws again with a new profit. While it is masked it does not even follow the figure. */
export const ProfitLossChipComponent = observer(
  ({ profit, profitState, displayType, isMasked = false }: ProfitLossChipComponentProps) => (
    <ProfitLossChipView
      values={isMasked ? [] : [resolveDerived(profit)]}
      state={isMasked ? 'neutral' : resolveDerived(profitState)}
      displayType={displayType}
      isMasked={isMasked}
    />
  ),
);
