/*
 * Draws a chip for each tag and lets a view model tell how many of them are seen. The chips and
 * the row report their widths after layout, and the observer redraws when visibleCount or
 * hiddenCount changes. Chips without room stay mounted, so their widths remain known for the time
 * when there is more room.
 */
import { observer } from 'mobx-react-lite';
import { type PropsWithChildren, useLayoutEffect } from 'react';
import { View } from 'react-native';
import { newsTestIds } from '#/features/news/components/newsTestIds';
import type { TaggedSymbol } from '#/features/news/logic/newsSymbols';
import { whenLaidOut } from '#/platform/scrolling/whenLaidOut';
import { useViewModel } from '#/state/useViewModel';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import {
  CHIP_GAP,
  symbolKey,
  WidgetTaggedSymbolsListViewModel,
} from '../../view-models/WidgetTaggedSymbolsListViewModel';

/**
 * The width is reported for hidden chips as well as for visible ones.
 */
type ChipProps = PropsWithChildren<{ isVisible: boolean; onWidth: (width: number) => void }>;

/** A hidden one lies beside the row, where its width is still known. */
const Chip = ({ isVisible, onWidth, children }: ChipProps) => {
  const styles = useStyles();
  return (
    <View
      aria-hidden={!isVisible}
      onLayout={whenLaidOut(({ width }) => onWidth(width))}
      style={[styles.chip, !isVisible && styles.hidden]}
    >
      {children}
    </View>
  );
};

/** The instruments that an article mentions, in one row: as many as have room, and the number of the others. */
export const WidgetTaggedSymbolsListView = observer(
  ({ taggedSymbols }: { taggedSymbols: readonly TaggedSymbol[] }) => {
    const styles = useStyles();
    // Made without dependencies: new tags reach the same view model through onSymbolsChange.
    const row = useViewModel(() => new WidgetTaggedSymbolsListViewModel(), []);
    // A layout effect runs before the screen is painted, so the view model hears of new tags
    // before they are seen. It still comes after the drawing, which therefore used the counts of
    // the former tags.
    useLayoutEffect(() => row.onSymbolsChange(taggedSymbols), [row, taggedSymbols]);
    // With six tags and a visibleCount of 4, the chips at index 0 to 3 are shown and those at 4
    // and 5 are hidden.
    const { hiddenCount, visibleCount } = row;
    return (
      <View
        testID={newsTestIds.newsCard.taggedSymbolList}
        onLayout={whenLaidOut(({ width }) => row.onContainerLayout(width))}
        style={styles.row}
      >
        {taggedSymbols.map((symbol, index) => (
          <Chip
            key={symbolKey(symbol)}
            isVisible={index < visibleCount}
            onWidth={(width) => row.onChipLayout(symbol, width)}
          >
            <TextView preset="Body/XS">{symbol.symbolName}</TextView>
            {symbol.hasActivePosition && <IconView icon="Briefcase" size={16} />}
          </Chip>
        ))}
        <Chip isVisible={hiddenCount > 0} onWidth={row.onOverflowChipLayout}>
          <NumberView value={`${hiddenCount}+`} style={styles.count} />
        </Chip>
      </View>
    );
  },
);

/**
 * A chip may not shrink, or it would report less width than its name needs. The gap comes from the
 * view model's module, so both go by the same one. A hidden chip is out of the flow and takes no
 * room in the row, and the row cuts off whatever runs over.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke, typeface } }) => ({
  row: { flexDirection: 'row', gap: CHIP_GAP, marginTop: spacing[4], overflow: 'hidden' },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 0,
    gap: spacing[4],
    minHeight: 24,
    paddingHorizontal: spacing[8],
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    borderRadius: radius.pill,
  },
  hidden: { position: 'absolute', opacity: 0 },
  count: typeface.body.xs,
}));
