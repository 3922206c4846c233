/*
 * Draws a strip of buttons that scrolls sideways, one for each filter given. A button shows the
 * filter's present value, and a press reports the filter's type to the caller, who opens the
 * options. The strip keeps no selection of its own, so a new value appears when new filters are
 * passed in.
 */
import { ScrollView } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { watchlistScreenTestIds } from '../../../components/watchlistScreenTestIds';
import {
  type AiFilterType,
  formatTrendingFilterValue,
  getTrendingFiltersTitle,
} from '../../../logic/trendingFilters';
import type { WatchlistAiFilter } from '../../../view-models/TrendingFiltersViewModel';

/**
 * The caller has to do the observing, as this component is not an observer: it redraws when its
 * properties or the translations change.
 */
type WatchlistFilterButtonViewProps = {
  filters: readonly WatchlistAiFilter[];
  /**
   * Gets the type of the filter and not its value, since a press asks for the options and does not
   * choose one.
   */
  onPress: (type: AiFilterType) => void;
};

/** One button a filter, which shows its value. */
export const WatchlistFilterButtonView = ({ filters, onPress }: WatchlistFilterButtonViewProps) => {
  const { trendingFilters: texts } = useStrings().discoverScreen.trending;
  const styles = useStyles();
  return (
    <ScrollView
      {...sidewaysRow}
      testID={watchlistScreenTestIds.filters.container}
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      {filters.map(({ filterType: type, selectedSubFilter: value }) => {
        // The button shows the value alone, and the filter's title is added for screen readers.
        // With the title "Region" and the value "Europe", the button reads "Europe" and is
        // announced as "Region: Europe".
        const label = formatTrendingFilterValue({ type, value }, texts);
        // The type is the key and part of the test id, so a type may occur once among the filters.
        return (
          <Pressable
            key={type}
            accessibilityRole="button"
            accessibilityLabel={`${getTrendingFiltersTitle(type, texts)}: ${label}`}
            testID={`watchlistScreen.filters.${type}Filter`}
            onPress={() => onPress(type)}
            style={({ pressed }) => [styles.button, pressed && styles.pressed]}
          >
            <TextView preset="Label/XS" numberOfLines={1}>
              {label}
            </TextView>
            <IconView icon="ChevronDown" size={16} />
          </Pressable>
        );
      })}
    </ScrollView>
  );
};

/**
 * A ScrollView grows and shrinks with its parent by default. Both are turned off for the strip, or
 * it would take height from the list below. The buttons have minimum sizes and not fixed ones, so
 * larger text can stretch them.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  strip: { flexGrow: 0, flexShrink: 0, marginBottom: spacing[16] },
  row: { gap: 10, paddingHorizontal: spacing[16] },
  button: {
    minWidth: 64,
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[4],
    paddingHorizontal: spacing[8],
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    borderRadius: radius.sm,
  },
  pressed: { opacity: 0.7 },
}));
