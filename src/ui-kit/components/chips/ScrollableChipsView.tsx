/*
 * Shows a row of chips that scrolls sideways and brings the selected one to the middle. The owner
 * holds the selection: a press reports an id, and the new `selectedItem` that comes back triggers
 * the scrolling. The strip, its content and each chip report their sizes to the scrolling hook,
 * which needs all three before it can work out a position. Edges fade into the surrounding colour.
 */
import { useEffect } from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { HorizontalEdgeFadeView } from '../tabs/HorizontalEdgeFadeView';
import { TabsOptionView } from '../tabs/TabsOptionView';
import { useAutoHorizontalItemsScroll } from './useAutoHorizontalItemsScroll';

type ScrollableChipsViewProps = {
  /**
   * Ids must be unique, as they serve as React keys, as test ids and as the names under which the
   * hook keeps each chip's place.
   */
  data: readonly { id: string; name: string }[];
  /** The owner changes `selectedItem` in it. */
  onPress: (id: string) => void;
  selectedItem?: string;
  testID?: string;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** The colour of the surface around it, into which the edges fade. */
  gradientColor?: string;
};

/** A strip of chips of which one is selected. The selected one stands in the middle. */
export const ScrollableChipsView = ({
  data,
  onPress,
  selectedItem,
  testID = 'ScrollableChipsView',
  contentContainerStyle,
  gradientColor,
}: ScrollableChipsViewProps) => {
  const styles = useStyles();
  const { scrollRef, onScrollViewLayout, onContentSizeChange, onItemLayout, scrollToCenter } =
    useAutoHorizontalItemsScroll();
  const selectedIndex = data.findIndex(({ id }) => id === selectedItem);

  // The index is a dependency so that the chip is centred again when it moves within `data` or
  // arrives there later. An id that is not in `data` gives -1 and leaves the strip where it is. On
  // the first run sizes may still be unknown; the hook then remembers the id and scrolls once they
  // are reported.
  useEffect(() => {
    if (selectedItem !== undefined && selectedIndex >= 0) scrollToCenter(selectedItem);
  }, [selectedItem, selectedIndex, scrollToCenter]);

  return (
    <HorizontalEdgeFadeView testID={testID} gradientColor={gradientColor}>
      <ScrollView
        {...sidewaysRow}
        {...tabKeys}
        ref={scrollRef}
        accessibilityRole="tablist"
        onLayout={onScrollViewLayout}
        onContentSizeChange={onContentSizeChange}
        style={styles.strip}
        contentContainerStyle={[styles.row, contentContainerStyle]}
      >
        {data.map(({ id, name }) => (
          <View key={id} style={styles.item} onLayout={(event) => onItemLayout(id, event)}>
            <TabsOptionView
              label={name}
              isSelected={id === selectedItem}
              size="Medium"
              variant="button"
              onPress={() => onPress(id)}
              testID={`${testID}.${id}`}
              style={styles.chip}
              labelStyle={styles.item}
            />
          </View>
        ))}
      </ScrollView>
    </HorizontalEdgeFadeView>
  );
};

/**
 * `strip` stops the ScrollView from growing to fill a column. `item` neither grows nor shrinks, so
 * chips keep their natural width and the row overflows instead of squeezing them; the label uses
 * it as well.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  strip: { flexGrow: 0 },
  row: { flexGrow: 1, alignItems: 'center', gap: spacing[8], paddingHorizontal: spacing[16] },
  item: { flexGrow: 0, flexShrink: 0 },
  chip: {
    alignSelf: 'flex-start',
    flexGrow: 0,
    flexShrink: 0,
    minHeight: spacing[32],
    paddingHorizontal: spacing[12],
    paddingVertical: 0,
  },
}));
