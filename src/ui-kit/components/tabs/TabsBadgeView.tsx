/*
 * Draws a short label on a pill whose smallest size follows the font scale. Selection changes its
 * background, and hiding it changes only its visibility.
 */
import { View } from 'react-native';
import { getFontScale } from '#/platform/text/fontScale';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';

// It stays round with larger text.
const getSmallestSide = () => 16 * Math.max(1, getFontScale());

type TabsBadgeViewProps = { label: string; isSelected?: boolean; hidden?: boolean; testID?: string };

/** A count beside a tab's label. Hidden, it keeps its place, so that nothing moves. */
export const TabsBadgeView = ({ label, isSelected, hidden, testID }: TabsBadgeViewProps) => {
  const styles = useStyles();
  // Opacity alone would leave the label to screen readers, so a hidden badge gets `aria-hidden` as
  // well. `hidden` changes no size, so the tab keeps its width when the badge comes or goes.
  return (
    <View
      testID={testID}
      accessible={false}
      aria-hidden={hidden}
      style={[styles.badge, isSelected && styles.selected, hidden && styles.hidden]}
    >
      <TextView
        testID={testID && `${testID}.label`}
        preset="Label/XXS"
        numberOfLines={1}
        style={styles.label}
      >
        {label}
      </TextView>
    </View>
  );
};

/**
 * At a font scale of 1.5 the smallest side is 24, and at 0.8 it stays 16. Width is only a minimum,
 * so a longer label stretches the circle into a pill.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: getSmallestSide(),
    minHeight: getSmallestSide(),
    paddingHorizontal: spacing[4],
    borderRadius: radius.pill,
    backgroundColor: colors.neutral[700],
    pointerEvents: 'none',
  },
  selected: { backgroundColor: colors.surface.brand.default },
  hidden: { opacity: 0 },
  label: { color: colors.text.fixed.inverse.primary },
}));
