import type { TradeListType } from './routeParams';

type PortfolioNavigationParams = {
  screen: 'ConsolidatedPortfolioScreen';
  params?: { type: TradeListType };
};

/** Which screen of the portfolio tab opens. Only a notification also says which of its lists. */
export const getPortfolioNavigationParams = ({
  destination,
  isFromNotification = false,
}: {
  destination: string;
  isFromNotification?: boolean;
}): PortfolioNavigationParams => ({
  screen: 'ConsolidatedPortfolioScreen',
  ...(isFromNotification && { params: { type: destination === 'Positions' ? 'Position' : 'Order' } }),
});
