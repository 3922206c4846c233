/*
 * Stacks a pressable title, an optional info icon, optional filter chips and a row of instrument
 * cards. It holds no state: the chosen filter and the list come in as props, and presses go back
 * out through callbacks. What it does not use for the head or the chips it passes on to
 * TrendingListComponent, which decides what the row shows.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { ScrollableChipsView } from '#/ui-kit/components/chips/ScrollableChipsView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TrendingListComponent, type TrendingListComponentProps } from './TrendingListComponent';

/**
 * The type parameter ties the chips, the chosen one and both callbacks to the same union of
 * strings.
 */
type Filters<Filter extends string> = {
  filters: readonly Filter[];
  selectedFilter: Filter;
  getFormattedFilterString: (filter: Filter) => string;
  /** Also hears of a press on the one that is chosen. */
  onPressSelectedFilter: (filter: Filter) => void;
};

export type SymbolsChartsComponentProps<Filter extends string> = TrendingListComponentProps & {
  title: string;
  filters?: Filters<Filter>;
  onPressTitle: () => void;
  /**
   * Without it, the icon is not drawn at all.
   */
  onInfoPress?: () => void;
};

const Section = <Filter extends string>({
  title,
  filters,
  onPressTitle,
  onInfoPress,
  ...list
}: SymbolsChartsComponentProps<Filter>) => {
  const styles = useStyles();
  // Read from the rest props, not taken out of them, so that the spread below still hands testIds
  // to the list.
  const { testIds } = list;
  const { t } = useStores().localeStore;
  // The cast of a pressed chip's id to Filter holds because the ids in data come straight from
  // filters.filters.
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Pressable
          testID={testIds.title}
          accessibilityRole="link"
          onPress={onPressTitle}
          style={({ pressed }) => [styles.title, pressed && styles.pressed]}
        >
          <TextView preset="Label/SM" accessibilityRole="header">
            {title}
          </TextView>
        </Pressable>
        {onInfoPress && (
          <IconView
            testID={testIds.info}
            icon="Information"
            size={16}
            hitSlop={20}
            accessibilityLabel={t('discoverScreen.symbolChartsComponent.infoTitle')}
            onPress={onInfoPress}
          />
        )}
      </View>
      {filters && (
        <ScrollableChipsView
          testID={testIds.filters}
          data={filters.filters.map((id) => ({ id, name: filters.getFormattedFilterString(id) }))}
          selectedItem={filters.selectedFilter}
          onPress={(id) => filters.onPressSelectedFilter(id as Filter)}
        />
      )}
      <TrendingListComponent {...list} />
    </View>
  );
};

/** One section of Discover: its title, its chips and its instruments as cards. */
export const SymbolsChartsComponent = observer(Section) as typeof Section;

/**
 * The title may shrink, so a long one leaves room for the icon beside it.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  section: { gap: spacing[12], paddingBottom: spacing[24] },
  head: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: spacing[16], gap: spacing[8] },
  title: { flexShrink: 1 },
  pressed: { opacity: 0.7 },
}));
