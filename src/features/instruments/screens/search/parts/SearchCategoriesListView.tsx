/*
 * Draws a strip of category chips that scrolls sideways, with the selected one marked. The caller
 * owns the categories, their press handlers and the selection; only the scroll position is dealt
 * with here, through a hook. That hook is told of the layout of the strip, its content and each
 * chip, and is then asked to centre a chip by its type.
 */
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { DiscoverFilterChipView } from '#/legacy-ui/components/buttons/DiscoverFilterChipView';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { useAutoHorizontalItemsScroll } from '#/ui-kit/components/chips/useAutoHorizontalItemsScroll';
import { HorizontalEdgeFadeView } from '#/ui-kit/components/tabs/HorizontalEdgeFadeView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { searchScreenTestIds } from '../searchScreenTestIds';

type SearchCategoriesListViewProps = {
  /**
   * The type has to be unique: it is the React key, the name under which a chip's layout is
   * reported, and the end of its test id.
   */
  categories: readonly { type: string; name: string; onPress: () => void }[];
  /**
   * Left out, no chip is marked as selected.
   */
  selectedCategory?: { type: string };
  /** For the content of the strip. */
  style?: StyleProp<ViewStyle>;
};

/** The other letters stay as they are, or "ETFs" would not. */
const capitalise = (text: string): string => text.replace(/(?:^|\s)\S/g, (start) => start.toUpperCase());

/** One chip a category. The one that is pressed moves to the middle. */
export const SearchCategoriesListView = ({
  categories,
  selectedCategory,
  style,
}: SearchCategoriesListViewProps) => {
  const styles = useStyles();
  const { scrollRef, onScrollViewLayout, onContentSizeChange, onItemLayout, scrollToCenter } =
    useAutoHorizontalItemsScroll();
  // With taps set to handled, a chip reacts to the first press while the keyboard is open, instead
  // of that press only closing it.
  return (
    <HorizontalEdgeFadeView testID={searchScreenTestIds.categories}>
      <ScrollView
        {...sidewaysRow}
        {...tabKeys}
        ref={scrollRef}
        keyboardShouldPersistTaps="handled"
        accessibilityRole="tablist"
        onLayout={onScrollViewLayout}
        onContentSizeChange={onContentSizeChange}
        contentContainerStyle={[styles.row, style]}
      >
        {categories.map(({ type, name, onPress }) => (
          <View key={type} onLayout={(event) => onItemLayout(type, event)}>
            <DiscoverFilterChipView
              text={capitalise(name)}
              selected={type === selectedCategory?.type}
              onPress={() => {
                // Runs only on a press, so a selection changed elsewhere does not move the strip
                // from here.
                scrollToCenter(type);
                onPress();
              }}
              buttonStyle={styles.chip}
              titleStyle={styles.label}
              testID={`${searchScreenTestIds.categories}.${type}`}
            />
          </View>
        ))}
      </ScrollView>
    </HorizontalEdgeFadeView>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  row: { gap: spacing[8], paddingHorizontal: spacing[16] },
  chip: { minHeight: spacing[32], paddingHorizontal: spacing[12], borderRadius: radius.sm },
  label: { color: colors.text.secondary },
}));
