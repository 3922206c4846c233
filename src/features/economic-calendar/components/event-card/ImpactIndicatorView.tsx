/*
 * Draws an impact as three segments in a row, of which as many are coloured as the level is worth.
 * The same drawing serves a small and a larger size. Without a label it is hidden from screen
 * readers, and with one it becomes an image of that name.
 */
import { View } from 'react-native';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import type { CalendarImpact } from '../../logic/EconomicCalendarEvent';

const SEGMENTS = [1, 2, 3];
/**
 * Segments are numbered from 1 and filled up to the count: medium is 2, so segments 1 and 2 are
 * filled and 3 is empty, while none fills nothing.
 */
const FILLED_SEGMENT_COUNT: Record<CalendarImpact, number> = { none: 0, low: 1, medium: 2, high: 3 };

/**
 * One colour serves all filled segments of a level. For none it is undefined, which is never
 * drawn, as no segment is filled.
 */
const getImpactFillColor = ({ icon }: UIKitTheme['colors'], impact: CalendarImpact): string | undefined => {
  const { orange, red } = icon.fixed.inverse.accent;
  return { none: undefined, low: icon.accent.yellow.default, medium: orange.bold, high: red.bold }[impact];
};

type ImpactIndicatorViewProps = {
  level: CalendarImpact;
  size?: 'dot' | 'bar';
  /** Names the impact where no text does. */
  accessibilityLabel?: string;
  testID?: string;
};

/** How much an event may move the markets: none to all of three segments, filled from the left in every language. */
export const ImpactIndicatorView = ({
  level,
  size = 'dot',
  accessibilityLabel,
  testID,
}: ImpactIndicatorViewProps) => {
  const { colors } = useUIKitTheme();
  const filled = { backgroundColor: getImpactFillColor(colors, level) };
  const empty = { backgroundColor: colors.surface.tonal.bolder };
  return (
    <View
      testID={testID}
      aria-hidden={!accessibilityLabel}
      accessibilityRole={accessibilityLabel ? 'image' : undefined}
      accessibilityLabel={accessibilityLabel}
      style={styles[size]}
    >
      {SEGMENTS.map((segment) => (
        <View
          key={segment}
          style={[styles.segment, segment <= FILLED_SEGMENT_COUNT[level] ? filled : empty]}
        />
      ))}
    </View>
  );
};

/**
 * The fixed direction keeps the filled end on the left in right-to-left layouts, and the clipping
 * gives the outer segments the row's round ends.
 */
const row = { flexDirection: 'row', direction: 'ltr', overflow: 'hidden' } as const;

/**
 * The segments share what the gaps leave: 16 - 2 × 1 = 14 in the dot and 44 - 2 × 2 = 40 in the
 * bar. The dot's height equals IMPACT_SLOT_HEIGHT, so it just fills the slot in a day cell.
 */
const styles = {
  dot: { ...row, width: 16, height: 4, gap: 1, borderRadius: 2 },
  bar: { ...row, width: 44, height: 6, gap: 2, borderRadius: 3 },
  segment: { flex: 1, borderRadius: 1 },
};
