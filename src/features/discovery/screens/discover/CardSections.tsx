/*
 * Builds the card sections of the Discover feed from one factory. Each section supplies a
 * `describe` function that turns the view model and the texts into props; the factory adds test
 * ids, analytics and a default for the last card. The sections hold no state of their own:
 * selections and previews are read from `vm.core`, and presses go to handlers on `vm`.
 */
import { observer } from 'mobx-react-lite';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { useStores } from '#/root/useStores';
import {
  SymbolsChartsComponent,
  type SymbolsChartsComponentProps,
} from '../../components/cards/SymbolsChartsComponent';
import type { DiscoveryScreenViewModel } from '../../view-models/DiscoveryScreenViewModel';
import { discoverScreenTestIds as testIds } from './discoverScreenTestIds';

/** An observer of its own, so that a choice in one section draws no other. Its last card leads where its title does. */
const createSection = <Filter extends string>(
  id: 'forYou' | 'topTraded' | 'popular' | 'volumeSpike' | 'whatsMoving',
  name: string,
  describe: (
    vm: DiscoveryScreenViewModel,
    texts: LocaleStore['strings']['discoverScreen'],
    t: LocaleStore['t'],
  ) => Omit<SymbolsChartsComponentProps<Filter>, 'analytics' | 'testIds'>,
) =>
  observer(({ vm }: { vm: DiscoveryScreenViewModel }) => {
    const { strings, t } = useStores().localeStore;
    // Runs during the observer's own drawing, so the observables that `describe` reads are tracked
    // for this section alone. The result is spread last below, so an `onMorePress` from `describe`
    // replaces the default, which is the title's handler.
    const section = describe(vm, strings.discoverScreen, t);
    return (
      <SymbolsChartsComponent
        testIds={testIds[id]}
        analytics={{ location: `Discover - ${name}`, screen: 'Discover' }}
        onMorePress={section.onPressTitle}
        {...section}
      />
    );
  });

export const ForYouSection = createSection('forYou', 'For you', (vm, { news }) => ({
  title: news.newsFilters.forYouTab,
  chartsPreviewViewModel: vm.core.chartsForYouPreviewViewModel,
  onPressTitle: vm.onPressForYouTitle,
}));

/**
 * Tabs and the current choice come from `core`, the labels and the press handler from `vm`. The
 * functions are handed over detached from `vm`, so they must not rely on being called as its
 * methods.
 */
export const TopTradedSection = createSection('topTraded', 'Top Traded', (vm, { trending }) => ({
  title: trending.trendingFilters.trendingTypeModal.buttons.topTraded,
  filters: {
    filters: vm.core.trendingFilterTabs,
    selectedFilter: vm.core.selectedTrendingRankFilter,
    getFormattedFilterString: vm.getTrendingTranslation,
    onPressSelectedFilter: vm.onPressSelectedTrendingFilter,
  },
  chartsPreviewViewModel: vm.core.trendingViewModel.chartsPreviewViewModel,
  onPressTitle: vm.onPressTrendingTitle,
}));

export const PopularSection = createSection('popular', 'Popular Categories', (vm, { popularCategories }) => ({
  title: popularCategories.popularInCategory,
  filters: {
    filters: vm.core.categoryFilterTabs,
    selectedFilter: vm.core.selectedPopularRankFilter,
    getFormattedFilterString: vm.getPopularTranslation,
    onPressSelectedFilter: vm.onPressSelectedPopularFilter,
  },
  chartsPreviewViewModel: vm.core.popularCategoriesViewModel.chartsPreviewViewModel,
  onPressTitle: vm.onPressPopularTitle,
}));

/**
 * The feed shows this one where market pulse would be when that is not enabled, so the two do not
 * appear together.
 */
export const VolumeSpikeSection = createSection('volumeSpike', 'Volume Spike', (vm, { volumeSpike }) => ({
  title: volumeSpike.title,
  chartsPreviewViewModel: vm.core.volumeSpikeViewModel.chartsPreviewViewModel,
  onPressTitle: vm.onPressVolumeSpikeTitle,
}));

/**
 * The test ids go by `whatsMoving`, but analytics gets `Discover - Market Pulse`. It sets its own
 * `onMorePress`, so its last card and its title call different handlers.
 */
export const WhatsMovingSection = createSection('whatsMoving', 'Market Pulse', (vm, _texts, t) => ({
  title: t('discoverScreen.whatsMoving.title'),
  filters: {
    filters: vm.core.whatsMovingFilterTabs,
    selectedFilter: vm.core.selectedWhatsMovingFilter,
    getFormattedFilterString: vm.getWhatsMovingTranslation,
    onPressSelectedFilter: vm.onPressSelectedWhatsMovingFilter,
  },
  chartsPreviewViewModel: vm.core.whatsMovingViewModel.chartsPreviewViewModel,
  onPressTitle: vm.onPressWhatsMovingTitle,
  onMorePress: vm.onPressWhatsMovingMore,
}));
