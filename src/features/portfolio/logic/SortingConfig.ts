/*
 * Holds the sort choices for positions and for orders: which fields can be sorted, the default,
 * and the icon of a direction.
 */
import type { IconName } from '#/ui-kit/components/icons/iconList';
import type { PortfolioSortField, SortDirection, SortSelection } from './portfolioSort';

type SortGroup = { readonly field: PortfolioSortField; readonly options: readonly SortDirection[] };

export type SortingConfig = {
  readonly sortGroups: readonly SortGroup[];
  readonly defaultSort: SortSelection;
  readonly getIconName: (direction: SortDirection) => IconName;
};

/**
 * Descending comes first in each group: `pnl` gives the options `desc`, then `asc`.
 */
const toGroup = (field: PortfolioSortField): SortGroup => ({ field, options: ['desc', 'asc'] });

const POSITION_SORT_GROUPS = [toGroup('openDate'), toGroup('pnl'), toGroup('exposure')];
const ORDER_SORT_GROUPS = [toGroup('openDate')];

export const POSITIONS_SORTING_CONFIG: SortingConfig = {
  sortGroups: POSITION_SORT_GROUPS,
  defaultSort: { field: 'openDate', direction: 'desc' },
  getIconName: (direction) => (direction === 'asc' ? 'SortDirectionAsc' : 'SortDirectionDsc'),
};

/**
 * Orders inherit the default sort, so its field, `openDate`, has to remain among their groups as
 * well.
 */
export const ORDERS_SORTING_CONFIG: SortingConfig = {
  ...POSITIONS_SORTING_CONFIG,
  sortGroups: ORDER_SORT_GROUPS,
};
