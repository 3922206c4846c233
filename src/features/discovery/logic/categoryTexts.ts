/*
 * Turns filters and list sources into the words shown for them. The label functions name one
 * filter each, getCategoryTitle builds page titles with their help, and getCategoryInfo explains
 * the few lists that have an explanation. Some texts come from strings and others from t with a
 * key made from the filter's value, so renaming such a value means renaming its key as well.
 */
import { getLocaleSymbolMarketFilter } from '#/features/watchlists/logic/trendingFilters';
import type { TrendingMarket, TrendingRanking } from '#/features/watchlists/stores/TrendingFiltersStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { TrendingViewModel } from '../view-models/TrendingViewModel';
import type { WeekendTradingFilter } from '../view-models/WeekendTradingChartsViewModel';
import type { CategorySymbolsSource } from './CategorySymbolsSource';
import type { WhatsMovingFilter } from './whatsMovingFilters';

type Strings = LocaleStore['strings'];
type Translate = LocaleStore['t'];

/**
 * Asks for no more than the filters store of each view model, so a caller need not have the whole
 * of them.
 */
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

export const getWhatsMovingLabel = (t: Translate, filter: WhatsMovingFilter): string =>
  t(`discoverScreen.whatsMoving.filters.${filter}`);

/**
 * Any filter but 'Crypto' gets the perpCFDs label, so a further filter would need a case of its
 * own here.
 */
export const getWeekendLabel = (t: Translate, filter: WeekendTradingFilter): string =>
  t(`discoverScreen.weekendTrading.filters.${filter === 'Crypto' ? 'crypto' : 'perpCFDs'}`);

/** What the whole list of a section is called, some after what is chosen in it. */
export const getCategoryTitle = (
  { strings, t }: Pick<LocaleStore, 'strings' | 't'>,
  source: Exclude<CategorySymbolsSource, { kind: 'browseAll' }>,
  { trendingViewModel, popularCategoriesViewModel }: FilteredSections,
): string => {
  const { news, popularCategories, topTraded, volumeSpike } = strings.discoverScreen;
  // There is no default on purpose of the types: a new kind without a case leaves a path that
  // returns no string, which strict type checks reject.
  switch (source.kind) {
    case 'forYou':
      return news.newsFilters.forYouTab;
    case 'trending':
      // The source holds no ranking, so the title follows the one chosen in the section at the
      // moment.
      return topTraded.pageTitle(getTrendingLabel(strings, trendingViewModel.trendingFiltersStore.trending));
    case 'popular':
      // The first chosen market names the page, and FX does when none is chosen.
      return popularCategories.pageTitle(
        getMarketLabel(strings, popularCategoriesViewModel.trendingFiltersStore.markets[0] ?? 'FX'),
      );
    case 'volumeSpike':
      return volumeSpike.pageTitle;
    case 'whatsMoving': {
      const filter = getWhatsMovingLabel(t, source.filter);
      return t('discoverScreen.whatsMoving.pageTitle', { filter });
    }
    case 'moreCategories':
      return t('discoverScreen.browseCategories.pageTitle', { name: source.name });
    case 'weekendTrading':
      return getWeekendLabel(t, source.filter);
  }
};

/** How the instruments of the list are chosen, where that needs words. */
export const getCategoryInfo = (
  { strings, t }: Pick<LocaleStore, 'strings' | 't'>,
  source: CategorySymbolsSource,
): { title: string; description: string } | undefined => {
  if (source.kind === 'volumeSpike') return strings.tooltipsScreen.volumeSpikeInfo;
  if (source.kind !== 'whatsMoving') return undefined;
  // Past this line the filter can only be one of the two that have info texts, so the keys below
  // are built from these names alone.
  if (source.filter !== 'volumeSurge' && source.filter !== 'movers') return undefined;
  // Both explanations share this footnote, set off from the description by an empty line.
  const footnote = t('discoverScreen.whatsMoving.info.calculationRangeFootnote');
  return {
    title: t(`discoverScreen.whatsMoving.info.${source.filter}.title`),
    description: `${t(`discoverScreen.whatsMoving.info.${source.filter}.description`)}\n\n${footnote}`,
  };
};
