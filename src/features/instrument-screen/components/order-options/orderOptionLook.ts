/*
 * Turns an order option into its icon and its tone into a theme colour, for the newer rows.
 */
import type { IconName } from '#/ui-kit/components/icons/iconList';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import type { OrderOption, OrderOptionTone } from '../../view-models/OrderOptionsModalViewModel';

export const getOptionIcon = ({
  isCreateNewOrder,
  tone,
}: Pick<OrderOption, 'isCreateNewOrder' | 'tone'>): IconName => {
  // Comes first, because below it any tone but 'buy' gives the falling trend.
  if (isCreateNewOrder) return 'Plus';
  return tone === 'buy' ? 'TrendUp' : 'TrendDown';
};

export const getToneColor = (tone: OrderOptionTone, { colors: { icon } }: UIKitTheme): string =>
  ({ buy: icon.positive.default, sell: icon.negative.default, neutral: icon.primary })[tone];
