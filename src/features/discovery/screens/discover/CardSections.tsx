import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { useStrings } from '#/localisation/useStrings';
import { SymbolsChartsComponent } from '../../components/cards/SymbolsChartsComponent';
import type { DiscoveryScreenViewModel } from '../../view-models/DiscoveryScreenViewModel';
import { discoverScreenTestIds as testIds } from './discoverScreenTestIds';

type Texts = ReturnType<typeof useStrings>['discoverScreen'];

/** An observer of its own, so that a choice in one section draws no other. */
const createSection = (render: (vm: DiscoveryScreenViewModel, texts: Texts) => ReactNode) =>
  observer(({ vm }: { vm: DiscoveryScreenViewModel }) => render(vm, useStrings().discoverScreen));

const describe = (section: string) => ({ location: `Discover - ${section}`, screen: 'Discover' });

export const ForYouSection = createSection((vm, { news }) => (
  <SymbolsChartsComponent
    testIds={testIds.forYou}
    title={news.newsFilters.forYouTab}
    chartsPreviewViewModel={vm.core.chartsForYouPreviewViewModel}
    onPressTitle={vm.onPressForYouTitle}
    onMorePress={vm.onPressForYouTitle}
    analytics={describe('For you')}
  />
));

export const TopTradedSection = createSection((vm, { trending }) => (
  <SymbolsChartsComponent
    testIds={testIds.topTraded}
    title={trending.trendingFilters.trendingTypeModal.buttons.topTraded}
    filters={{
      filters: vm.core.trendingFilterTabs,
      selectedFilter: vm.core.selectedTrendingRankFilter,
      getFormattedFilterString: vm.getTrendingTranslation,
      onPressSelectedFilter: vm.onPressSelectedTrendingFilter,
    }}
    chartsPreviewViewModel={vm.core.trendingViewModel.chartsPreviewViewModel}
    onPressTitle={vm.onPressTrendingTitle}
    onMorePress={vm.onPressTrendingTitle}
    analytics={describe('Top Traded')}
  />
));

export const PopularSection = createSection((vm, { popularCategories }) => (
  <SymbolsChartsComponent
    testIds={testIds.popular}
    title={popularCategories.popularInCategory}
    filters={{
      filters: vm.core.categoryFilterTabs,
      selectedFilter: vm.core.selectedPopularRankFilter,
      getFormattedFilterString: vm.getPopularTranslation,
      onPressSelectedFilter: vm.onPressSelectedPopularFilter,
    }}
    chartsPreviewViewModel={vm.core.popularCategoriesViewModel.chartsPreviewViewModel}
    onPressTitle={vm.onPressPopularTitle}
    onMorePress={vm.onPressPopularTitle}
    analytics={describe('Popular Categories')}
  />
));

export const VolumeSpikeSection = createSection((vm, { volumeSpike }) => (
  <SymbolsChartsComponent
    testIds={testIds.volumeSpike}
    title={volumeSpike.title}
    chartsPreviewViewModel={vm.core.volumeSpikeViewModel.chartsPreviewViewModel}
    onPressTitle={vm.onPressVolumeSpikeTitle}
    onMorePress={vm.onPressVolumeSpikeTitle}
    analytics={describe('Volume Spike')}
  />
));

export const WhatsMovingSection = createSection((vm, { whatsMoving }) => (
  <SymbolsChartsComponent
    testIds={testIds.whatsMoving}
    title={whatsMoving.title}
    filters={{
      filters: vm.core.whatsMovingFilterTabs,
      selectedFilter: vm.core.selectedWhatsMovingFilter,
      getFormattedFilterString: vm.getWhatsMovingTranslation,
      onPressSelectedFilter: vm.onPressSelectedWhatsMovingFilter,
    }}
    chartsPreviewViewModel={vm.core.whatsMovingViewModel.chartsPreviewViewModel}
    onPressTitle={vm.onPressWhatsMovingTitle}
    onMorePress={vm.onPressWhatsMovingMore}
    analytics={describe('Market Pulse')}
  />
));
