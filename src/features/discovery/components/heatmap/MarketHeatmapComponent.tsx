/*
 * Draws the heatmap section from one view model: a title with an info button, then either a
 * skeleton or a row of filter chips above a pager with one page per sector. Chips and pager both
 * take their position from selectedPageIndex, so a press on a chip and a turn of the page go to
 * the view model and come back as a new index. The section measures its own width and reports it
 * to the view model, from which the canvas height and the tiles are read. Pages and sheet are
 * observers of their own, so opening the sheet does not draw the pages again.
 */
import { observer } from 'mobx-react-lite';
import { useLayoutEffect } from 'react';
import { View } from 'react-native';
import { HorizontalPager } from '#/platform/scrolling/HorizontalPager';
import { useStores } from '#/root/useStores';
import { ScrollableChipsView } from '#/ui-kit/components/chips/ScrollableChipsView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { InfoBottomSheetView } from '#/ui-kit/components/sheets/InfoBottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { MarketHeatmapViewModel } from '../../view-models/MarketHeatmapViewModel';
import { heatmapTestIds as testIds } from './heatmapTestIds';
import { MarketHeatmapPageComponent } from './MarketHeatmapPageComponent';
import { MarketHeatmapSkeletonView } from './MarketHeatmapSkeletonView';

type HeatmapProps = { vm: MarketHeatmapViewModel };

/**
 * The sheet stays mounted with the section. Whether it is open depends on vm.isInfoVisible alone,
 * and closing it only tells the view model.
 */
const HeatmapInfo = observer(({ vm }: HeatmapProps) => {
  const { t } = useStores().localeStore;
  return (
    <InfoBottomSheetView
      testID={testIds.infoSheet}
      visible={vm.isInfoVisible}
      title={t('discoverScreen.heatmap.info.title')}
      description={t('discoverScreen.heatmap.info.description')}
      items={[
        { text: t('discoverScreen.heatmap.info.items.tileRepresentsMarket') },
        {
          text: t('discoverScreen.heatmap.info.items.tileColour'),
          children: [
            t('discoverScreen.heatmap.info.items.green'),
            t('discoverScreen.heatmap.info.items.red'),
          ],
        },
        { text: t('discoverScreen.heatmap.info.items.tileSize') },
      ]}
      onClose={vm.onInfoClose}
    />
  );
});

const HeatmapPages = observer(({ vm }: HeatmapProps) => {
  // Sectors and tilesBySector are matched by position, so both need the same order. A sector
  // without tiles becomes an empty page, and an index beyond the sectors leaves no chip selected.
  const { canvasHeight, sectors, selectedPageIndex, tilesBySector } = vm;
  return (
    <>
      <ScrollableChipsView
        testID={testIds.filters}
        data={sectors.map(({ id, label }) => ({ id, name: label }))}
        selectedItem={sectors[selectedPageIndex]?.id}
        onPress={vm.onFilterPress}
      />
      <HorizontalPager
        testID={testIds.pager}
        pageIndex={selectedPageIndex}
        onPageSelected={vm.onPageSelected}
      >
        {sectors.map(({ id }, index) => (
          <MarketHeatmapPageComponent
            key={id}
            tiles={tilesBySector[index] ?? []}
            height={canvasHeight}
            onTilePress={vm.onTilePress}
          />
        ))}
      </HorizontalPager>
    </>
  );
});

/** How the leading instruments of each market have moved since the last close, at a glance. */
export const MarketHeatmapComponent = observer(({ vm }: HeatmapProps) => {
  const styles = useStyles();
  const { t } = useStores().localeStore;
  const [size, onLayout] = useComponentSize();
  // Zero until the first layout. With a margin of 16, a section 390 wide leaves 358 for the tiles.
  // The margin has to equal the one around each page, or the tiles would not fill their page
  // exactly.
  const width = size ? size.width - 2 * styles.margin : 0;
  // Another account brings another view model, and the view is not laid out again for it.
  useLayoutEffect(() => vm.onCanvasLayout(width), [vm, width]);
  // This comes after the hooks, because React needs the same hooks in each render.
  if (!vm.isVisible) return null;
  return (
    <View onLayout={onLayout} style={styles.section}>
      <View style={styles.head}>
        <TextView testID={testIds.title} preset="Label/SM" accessibilityRole="header" style={styles.title}>
          {t('discoverScreen.heatmap.title')}
        </TextView>
        <IconView
          testID={testIds.info}
          icon="Information"
          size={16}
          hitSlop={20}
          accessibilityLabel={t('discoverScreen.heatmap.info.title')}
          onPress={vm.onInfoPress}
        />
      </View>
      {vm.isLoading ? <MarketHeatmapSkeletonView /> : <HeatmapPages vm={vm} />}
      <HeatmapInfo vm={vm} />
    </View>
  );
});

/**
 * The margin is a plain number among the styles, there for the width to be worked out from.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  margin: spacing[16],
  section: { gap: spacing[12], paddingBottom: spacing[24] },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing[8], paddingHorizontal: spacing[16] },
  title: { flexShrink: 1 },
}));
