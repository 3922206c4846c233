/*
 * Connects the heatmap and the further categories to the Discover view model. The feed loads them
 * by dynamic import and picks them by export name; a static import in the feed would make them
 * part of its first load.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { MarketHeatmapComponent } from '../../components/heatmap/MarketHeatmapComponent';
import { MoreCategoriesSectionComponent } from '../../components/more-categories/MoreCategoriesSectionComponent';
import type { DiscoveryScreenViewModel } from '../../view-models/DiscoveryScreenViewModel';
import { MarketHeatmapViewModel } from '../../view-models/MarketHeatmapViewModel';

// What lies below the first screen, and comes after it.

type SectionProps = { vm: DiscoveryScreenViewModel };

export const HeatmapSection = ({ vm }: SectionProps) => {
  const stores = useStores();
  // `vm` is a dependency because the factory reads `vm.core`; another `vm` needs another heatmap
  // model.
  const heatmapViewModel = useViewModel(
    () => new MarketHeatmapViewModel(stores, { discoveryViewModel: vm.core }),
    [stores, vm],
  );
  return <MarketHeatmapComponent vm={heatmapViewModel} />;
};

/**
 * An observer because it reads rows, loading and error here, while the heatmap section only passes
 * a view model on.
 */
export const MoreCategoriesSection = observer(({ vm }: SectionProps) => (
  <MoreCategoriesSectionComponent
    rows={vm.moreCategoryRows}
    isLoading={vm.isMoreCategoriesLoading}
    isError={vm.isMoreCategoriesError}
    onRetry={vm.onFetchPublicWatchlists}
    onChipPress={vm.onPressMoreCategory}
  />
));
