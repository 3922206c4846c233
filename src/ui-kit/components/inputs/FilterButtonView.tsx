import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import { IconButtonView } from './IconButtonView';

type FilterButtonViewProps = {
  /** Shows a badge. */
  hasAppliedFilters: boolean;
  accessibilityLabel: string;
  onPress: () => void;
  testID: string;
  badgeTestID: string;
};

/** Opens the filters of a list, and tells whether any are applied. */
export const FilterButtonView = ({ hasAppliedFilters, badgeTestID, ...button }: FilterButtonViewProps) => {
  const styles = useStyles();
  return (
    <View>
      <IconButtonView {...button} icon="Filter" hitSlop={10} />
      {hasAppliedFilters && (
        <View testID={badgeTestID} style={styles.badge}>
          <View style={styles.disc}>
            <IconView icon="FilterCheck" size={10} tint={styles.checkColor} />
          </View>
        </View>
      )}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius } }) => {
  const centred = { alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill } as const;
  return {
    checkColor: colors.icon.fixed.inverse.primary,
    badge: {
      ...centred,
      position: 'absolute',
      top: -4,
      end: -6,
      width: 16,
      height: 16,
      pointerEvents: 'none',
      backgroundColor: colors.stroke.inverse.neutral,
    },
    disc: { ...centred, width: 12, height: 12, backgroundColor: colors.icon.brand.default },
  };
});
