/*
 * Draws the filter button of the older search and, while a filter is applied, a dot at its corner.
 * It holds no state: the caller says whether the dot shows and what a press does.
 */
import { View } from 'react-native';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { searchHistoryTestIds } from '../../../components/historyTestIds';

type HistoryFilterRowProps = { filterEnabled: boolean; openModal: () => void };

/**
 * Created once for the module, because a new component type at each render would make React mount
 * the icon again.
 */
const FilterIconSVG = createLegacyIcon('Filter');

/** Its dot tells that a filter is applied. */
export const HistoryFilterRow = ({ filterEnabled, openModal }: HistoryFilterRowProps) => {
  const { theme, styles } = useTheme(stylesCreator);
  const { name } = useStrings().historyScreen.searchHistory.filter;
  return (
    <View style={styles.row}>
      <SvgButton
        testID={searchHistoryTestIds.filterButton}
        accessibilityLabel={name}
        Icon={FilterIconSVG}
        fillSecondary={theme.colors.product.text.strong}
        width={16}
        height={16}
        onPress={openModal}
        buttonStyles={styles.button}
      />
      {filterEnabled && <View testID={searchHistoryTestIds.filterBadge} style={styles.dot} />}
    </View>
  );
};

/**
 * The row shrinks to the button's width through alignSelf, so the dot, placed against the row,
 * sits on the button's corner. It overlaps the button, hence no pointer events of its own.
 */
const stylesCreator = ({ colors: { product }, radius }: LegacyTheme) =>
  ({
    row: { alignSelf: 'flex-start', marginTop: 26, marginBottom: 24, marginStart: 16 },
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 32,
      height: 32,
      borderRadius: radius.xs,
      backgroundColor: product.surface.tonal.default,
    },
    dot: {
      position: 'absolute',
      top: -3,
      end: -3,
      width: 8,
      height: 8,
      borderRadius: 4,
      pointerEvents: 'none',
      backgroundColor: product.background.primaryBase,
    },
  }) as const;
