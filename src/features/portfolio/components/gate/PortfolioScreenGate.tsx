import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useStores } from '#/root/useStores';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { PortfolioBlockedStatusComponent } from './PortfolioBlockedStatusComponent';
import { PortfolioGateHeaderComponent } from './PortfolioGateHeaderComponent';

type PortfolioScreenGateProps = PropsWithChildren<{
  model: TradesViewModel;
  /** Puts the portfolio's title and tabs above a blocked state. */
  showTabs?: boolean;
  blockedStateStyle?: StyleProp<ViewStyle>;
}>;

/** Shows its children only to an account that can have trades. */
export const PortfolioScreenGate = observer(({ model, showTabs, ...props }: PortfolioScreenGateProps) => (
  <PortfolioBlockedStatusComponent
    {...props}
    status={useStores().portfolioGateViewModel.tradingAccountPortfolioState}
    header={showTabs && <PortfolioGateHeaderComponent model={model} />}
  />
));
