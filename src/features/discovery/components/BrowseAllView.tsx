/*
 * Draws a titled row of chips that scrolls sideways, one for each item it is given. It keeps no
 * state: names and press handlers come from the caller, while the heading comes from the strings
 * and the looks from the theme. With no items, the heading and an empty row remain.
 */
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { DiscoverFilterChipView } from '#/legacy-ui/components/buttons/DiscoverFilterChipView';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { TextView } from '#/ui-kit/components/text/TextView';
import { browseAllTestIds } from './browseAllTestIds';

type BrowseAllViewProps = {
  /**
   * `type` is both the React key and the end of the chip's test id, so it must be unique within
   * the list.
   */
  items: readonly { type: string; name: string; onPress: () => void }[];
  /**
   * Applied after the section's own style, so it can override the gap or the bottom padding.
   */
  style?: StyleProp<ViewStyle>;
};

/** One chip a market, each of which leads to all its instruments. */
export const BrowseAllView = ({ items, style }: BrowseAllViewProps) => {
  const { styles } = useTheme(stylesCreator);
  // The heading borrows its wording from the market filter's modal, so a change to that string
  // shows here too.
  const { allMarkets } = useStrings().discoverScreen.trending.trendingFilters.marketTypeModal.buttons;
  return (
    <View testID={browseAllTestIds.container} style={[styles.section, style]}>
      <TextView preset="Label/SM" accessibilityRole="header" style={styles.title}>
        {allMarkets}
      </TextView>
      <ScrollView {...sidewaysRow} contentContainerStyle={styles.row}>
        {items.map(({ type, name, onPress }) => (
          <DiscoverFilterChipView
            key={type}
            text={name}
            onPress={onPress}
            buttonStyle={styles.chip}
            titleStyle={styles.label}
            testID={`${browseAllTestIds.chip}.${type}`}
          />
        ))}
      </ScrollView>
    </View>
  );
};

/**
 * The row and its chips share a minimum height of 34, so what lies below does not jump when the
 * first chips arrive. `as const` keeps values such as 'center' as literal types, where they would
 * otherwise widen to string.
 */
const stylesCreator = ({ colors: { common, product }, radius, stroke }: LegacyTheme) =>
  ({
    section: { gap: 16, paddingBottom: 24 },
    title: { paddingHorizontal: 16 },
    // Its room is kept while no market is known yet.
    row: { gap: 8, paddingHorizontal: 16, minHeight: 34 },
    chip: {
      minHeight: 34,
      borderRadius: radius.lg,
      borderWidth: stroke.xs,
      borderColor: product.border.faded,
      backgroundColor: common.transparent,
    },
    label: { paddingHorizontal: 12, textAlign: 'center' },
  }) as const;
