import { observer } from 'mobx-react-lite';
import { type PropsWithChildren, type ReactNode, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { InSightWhileFocused } from '#/features/instruments/components/InSightWhileFocused';
import { useHasFirstPrice } from '#/features/instruments/hooks/useHasFirstPrice';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { loadLater } from '#/platform/loading/loadLater';
import { useInSight } from '#/platform/scrolling/inSight';
import { useScrollReports } from '#/platform/scrolling/useScrollReports';
import { WidgetSection } from '#/ui-kit/components/layout/WidgetSection';
import { RefreshControlView } from '#/ui-kit/components/lists/RefreshControlView';
import { spacing } from '#/ui-kit/tokens/layout';
import { BrowseAllView } from '../../components/BrowseAllView';
import { WeekendTradingSectionComponent } from '../../components/weekend/WeekendTradingSectionComponent';
import type { DiscoveryScreenViewModel } from '../../view-models/DiscoveryScreenViewModel';
import {
  ForYouSection,
  PopularSection,
  TopTradedSection,
  VolumeSpikeSection,
  WhatsMovingSection,
} from './CardSections';
import { discoverScreenTestIds as testIds } from './discoverScreenTestIds';

type FeedProps = { vm: DiscoveryScreenViewModel };

const HeatmapSection = loadLater(async () => (await import('./LowerSections')).HeatmapSection);
const MoreCategoriesSection = loadLater(async () => (await import('./LowerSections')).MoreCategoriesSection);

const CARDS_HEIGHT = 230;
/** Of those that come a moment after their place is in sight. */
const HEIGHTS: Record<string, number> = { heatmap: 380, categories: 180 };

type OnceInSightProps = PropsWithChildren<{ isFirst: boolean; hasTime: boolean; minHeight?: number }>;

/**
 * Unless it is one of the first, leaves its content out until it is near the screen and there is time for it, but not
 * its room. What is there stays, also when another section comes before it.
 */
const OnceInSight = ({ isFirst, hasTime, minHeight, children }: OnceInSightProps) => {
  const isInSight = useInSight();
  const isDue = useRef(false);
  isDue.current ||= isFirst || (isInSight && hasTime);
  if (!isDue.current) return <View style={{ height: minHeight ?? CARDS_HEIGHT }} />;
  return <View style={{ minHeight }}>{children}</View>;
};

/** Everything that Discover offers, section by section. Only what can be seen is subscribed. */
export const DiscoveryScreenFeedScrollView = observer(({ vm }: FeedProps) => {
  const scrollReports = useScrollReports();
  const hasFirstPrice = useHasFirstPrice();
  const { core, browseAllViewModel, weekendTradingViewModel } = vm;
  const weekend = <WeekendTradingSectionComponent vm={weekendTradingViewModel} />;

  const sections: Record<string, ReactNode> = {
    markets: browseAllViewModel.isVisible && <BrowseAllView items={browseAllViewModel.categories} />,
    weekend: weekendTradingViewModel.isVisibleAfterAllMarkets && weekend,
    forYou: core.isForYouSectionVisible && <ForYouSection vm={vm} />,
    topTraded: <TopTradedSection vm={vm} />,
    popular: <PopularSection vm={vm} />,
    moving: core.isMarketPulseSectionEnabled ? (
      <WhatsMovingSection vm={vm} />
    ) : (
      <VolumeSpikeSection vm={vm} />
    ),
    heatmap: vm.isHeatmapSectionEnabled && <HeatmapSection vm={vm} />,
    weekendLater: weekendTradingViewModel.isVisibleAfterHeatmap && weekend,
    categories: vm.isMoreCategoriesSectionEnabled && <MoreCategoriesSection vm={vm} />,
  };

  /** The chips of the markets, if they are known, and one row of cards. The rest waits for its prices. */
  const firstSections = sections.markets ? 2 : 1;

  return (
    <InSightWhileFocused>
      <ScrollView
        testID={testIds.feed}
        {...keyboardScrolling}
        contentContainerStyle={styles.content}
        scrollEventThrottle={100}
        onScroll={scrollReports.onScroll}
        refreshControl={<RefreshControlView refreshing={core.isRefreshing} onRefresh={vm.onRefresh} />}
      >
        {Object.entries(sections)
          .filter(([, section]) => section)
          .map(([name, section], index) => (
            <WidgetSection key={name} scrollReports={scrollReports} startsInSight={index < firstSections}>
              <OnceInSight isFirst={index < firstSections} hasTime={hasFirstPrice} minHeight={HEIGHTS[name]}>
                {section}
              </OnceInSight>
            </WidgetSection>
          ))}
      </ScrollView>
    </InSightWhileFocused>
  );
});

const styles = StyleSheet.create({ content: { paddingTop: spacing[8] } });
