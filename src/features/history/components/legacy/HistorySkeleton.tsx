/*
 * Draws grey blocks while the older history loads: one in the place of a day title and three in
 * the place of cards.
 */
import { useWindowDimensions, View } from 'react-native';
import { SkeletonListView } from '#/legacy-ui/components/sections/SkeletonListView';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { historyTestIdsLegacy } from './historyTestIdsLegacy';

/** Stands where the first day and its cards will be. */
export const HistorySkeleton = () => {
  const { styles } = useTheme(stylesCreator);
  // The title block takes half the window, 195 of 390, and follows when the window is resized or
  // turned. The cards fill their parent instead.
  const { width } = useWindowDimensions();
  // The id is that of the search, also when the skeleton stands in one of the tabs.
  return (
    <View testID={historyTestIdsLegacy.searchHistory.skeleton} style={styles.column}>
      <SkeletonView width={width / 2} height={26} style={styles.block} />
      <SkeletonListView count={3} keyPrefix="card" width="100%" height={80} style={styles.block} />
    </View>
  );
};

const stylesCreator = ({ radius }: LegacyTheme) =>
  ({
    column: { gap: 10 },
    block: { borderRadius: radius.xs },
  }) as const;
