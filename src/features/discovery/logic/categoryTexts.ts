import { getLocaleSymbolMarketFilter } from '#/features/watchlists/logic/trendingFilters';
import type { TrendingMarket, TrendingRanking } from '#/features/watchlists/stores/TrendingFiltersStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { TrendingViewModel } from '../view-models/TrendingViewModel';
import type { WeekendTradingFilter } from '../view-models/WeekendTradingChartsViewModel';
import type { CategorySymbolsSource } from './CategorySymbolsSource';
import type { WhatsMovingFilter } from './whatsMovingFilters';

type Strings = LocaleStore['strings'];

type FilteredSections = {
  readonly [Section in 'popularCategoriesViewModel' | 'trendingViewModel']: Pick<
    TrendingViewModel,
    'trendingFiltersStore'
  >;
};

export const getTrendingLabel = ({ discoverScreen }: Strings, filter: TrendingRanking): string => {
  const { trades, volume } = discoverScreen.trending.trendingFilters;
  return filter === 'traders' ? trades : volume;
};

export const getMarketLabel = ({ discoverScreen }: Strings, market: TrendingMarket): string =>
  getLocaleSymbolMarketFilter(market, discoverScreen.trending.trendingFilters.marketTypeModal.buttons);

export const getWhatsMovingLabel = ({ discoverScreen }: Strings, filter: WhatsMovingFilter): string =>
  discoverScreen.whatsMoving.filters[filter];

export const getWeekendLabel = ({ discoverScreen }: Strings, filter: WeekendTradingFilter): string => {
  const { crypto, perpCFDs } = discoverScreen.weekendTrading.filters;
  return filter === 'Crypto' ? crypto : perpCFDs;
};

/** What the whole list of a section is called, some after what is chosen in it. */
export const getCategoryTitle = (
  { strings, t }: Pick<LocaleStore, 'strings' | 't'>,
  source: Exclude<CategorySymbolsSource, { kind: 'browseAll' }>,
  { trendingViewModel, popularCategoriesViewModel }: FilteredSections,
): string => {
  const { news, popularCategories, topTraded, volumeSpike } = strings.discoverScreen;
  switch (source.kind) {
    case 'forYou':
      return news.newsFilters.forYouTab;
    case 'trending':
      return topTraded.pageTitle(getTrendingLabel(strings, trendingViewModel.trendingFiltersStore.trending));
    case 'popular':
      return popularCategories.pageTitle(
        getMarketLabel(strings, popularCategoriesViewModel.trendingFiltersStore.markets[0] ?? 'FX'),
      );
    case 'volumeSpike':
      return volumeSpike.pageTitle;
    case 'whatsMoving': {
      const filter = getWhatsMovingLabel(strings, source.filter);
      return t('discoverScreen.whatsMoving.pageTitle', { filter });
    }
    case 'moreCategories':
      return t('discoverScreen.browseCategories.pageTitle', { name: source.name });
    case 'weekendTrading':
      return getWeekendLabel(strings, source.filter);
  }
};

/** How the instruments of the list are chosen, where that needs words. */
export const getCategoryInfo = (
  { discoverScreen, tooltipsScreen }: Strings,
  source: CategorySymbolsSource,
): { title: string; description: string } | undefined => {
  if (source.kind === 'volumeSpike') return tooltipsScreen.volumeSpikeInfo;
  if (source.kind !== 'whatsMoving') return undefined;
  if (source.filter !== 'volumeSurge' && source.filter !== 'movers') return undefined;
  const { calculationRangeFootnote, ...info } = discoverScreen.whatsMoving.info;
  const { title, description } = info[source.filter];
  return { title, description: `${description}\n\n${calculationRangeFootnote}` };
};
