/*
 * Draws the present as a coloured line across the feed, with a pill holding the time at its start
 * and two words at its end. The texts arrive ready to show, so this view neither reads the clock
 * nor translates. The pill is made of two parts, a box behind the time and a drawn tip, which
 * share one colour with the line and so look like a single shape.
 */
import { StyleSheet, View } from 'react-native';
import { Path, Svg } from '#/platform/drawing/vectorShapes';
import { isRTL } from '#/platform/language/layoutDirection';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { economicCalendarTestIds } from '../economicCalendarTestIds';

const testIds = economicCalendarTestIds.realTimeSeparator;

type RealTimeSeparatorViewProps = { timeLabel: string; pastLabel: string; upcomingLabel: string };

/** A line with the time on it. What is above it has passed, and what is below is to come. */
export const RealTimeSeparatorView = ({
  timeLabel,
  pastLabel,
  upcomingLabel,
}: RealTimeSeparatorViewProps) => {
  const styles = useStyles();
  // The line comes first so that the pill is drawn over it. The tip's drawing fills its box with
  // its proportions let go, so it stays as tall as the time beside it when the text grows.
  return (
    <View testID={testIds.container} style={styles.row}>
      <View style={styles.line} />
      <View style={styles.pill}>
        <View style={styles.time}>
          <TextView testID={testIds.timeLabel} preset="Body/XS" style={styles.timeText}>
            {timeLabel}
          </TextView>
        </View>
        <View style={styles.tip}>
          <Svg
            width="100%"
            height="100%"
            viewBox="0 0 8 18"
            preserveAspectRatio="none"
            style={StyleSheet.absoluteFill}
          >
            <Path d="M0 0c2 0 2.6.5 3.6 2L7.6 8a2 2 0 0 1 0 2l-4 6c-1 1.5-1.6 2-3.6 2Z" fill={styles.color} />
          </Svg>
        </View>
      </View>
      <View style={styles.words}>
        <TextView testID={testIds.pastLabel} preset="Body/XS" color="secondary" align="right">
          {pastLabel}
        </TextView>
        <TextView testID={testIds.upcomingLabel} preset="Body/XS" align="right">
          {upcomingLabel}
        </TextView>
      </View>
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => {
  // White figures can be read on it in both themes.
  const color = colors.surface.fixed.brand.default;
  // The bare colour is returned beside the styles because the tip's path takes it as a fill, not
  // as a style. The line is placed absolutely and adds no height to the row. The tip is drawn
  // pointing right, so it is mirrored where the layout runs from right to left; otherwise its flat
  // side would not meet the box.
  return {
    color,
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
    line: {
      position: 'absolute',
      top: '50%',
      start: 0,
      end: 0,
      height: stroke.xs,
      pointerEvents: 'none',
      backgroundColor: color,
    },
    pill: { flexDirection: 'row', alignItems: 'stretch' },
    time: {
      paddingStart: spacing[8],
      borderTopStartRadius: radius.xs,
      borderBottomStartRadius: radius.xs,
      backgroundColor: color,
    },
    timeText: { color: colors.text.fixed.inverse.primary, fontVariant: ['tabular-nums'] },
    tip: { width: 8, transform: isRTL ? 'scaleX(-1)' : undefined },
    words: { paddingStart: spacing[8] },
  };
});
