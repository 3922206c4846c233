/*
 * Draws the margin bar as a used and a remaining segment, with an optional dotted line and label
 * at the stop-out level. The risk level sets the colours, and at 'high' the remaining segment
 * becomes an outline. A hidden level or zero progress ends early in one neutral strip. The view
 * reads no store and depends on its props, the theme and the font scale.
 */
import { View } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { getFontScale } from '#/platform/text/fontScale';
import { Text } from '#/platform/text/Text';
import type { AccountRiskLevel } from '../../logic/marginLevel';
import { equityCardTestIds } from '../equityCardTestIds';
import { getColorBasedOnRiskLevel } from './getColorBasedOnRiskLevel';

export type MarginProgressBarViewProps = {
  /** In percent of the width, as `remaining` is. With 0 there is nothing to show. */
  progress: number;
  /**
   * It is not derived from `progress`, so the caller has to make the two add up: 30 goes with 70.
   */
  remaining: number;
  riskLevel: AccountRiskLevel;
  /** The label of the stop-out's mark. Without it there is no mark. */
  stopOutLevelWarning: string;
  stopOutLevelPercentage: number;
};

const testIds = equityCardTestIds.marginDetailView;

const HEIGHT = 8;
/**
 * The gap comes on top of widths that already fill 100%, so the bar gives up the same amount at
 * its end. In a container 303 wide the bar is 300: segments of 90 and 210 plus the gap of 3 make
 * 303 again.
 */
const GAP = 3;
/** How far before its line the mark's label begins. */
const LABEL_LEAD = 45;

export const MarginProgressBarView = (props: MarginProgressBarViewProps) => {
  const { progress, remaining, riskLevel, stopOutLevelWarning, stopOutLevelPercentage } = props;
  const { styles } = useTheme(stylesCreator, riskLevel);
  // The neutral strip drops the mark too, so nothing about a hidden level can be read from the
  // bar.
  if (riskLevel === 'hidden' || progress === 0) {
    return <View testID={testIds.fullProgressBar} style={styles.neutral} />;
  }
  return (
    <View style={styles.container}>
      <View style={styles.bar}>
        <View testID={testIds.progressProgressBar} style={[styles.used, { width: `${progress}%` }]} />
        <View testID={testIds.remainingProgressBar} style={[styles.remaining, { width: `${remaining}%` }]} />
      </View>
      {!!stopOutLevelWarning && (
        <View testID={testIds.stopOutLevelWarningContainer} style={styles.mark}>
          <View
            testID={testIds.stopOutLevelDash}
            style={[styles.dash, { start: `${stopOutLevelPercentage}%` }]}
          />
          <View style={styles.labelRow}>
            <View style={[styles.beforeLabel, { width: `${stopOutLevelPercentage}%` }]} />
            <Text testID={testIds.stopOutLevelText} style={styles.label}>
              {stopOutLevelWarning}
            </Text>
          </View>
        </View>
      )}
    </View>
  );
};

const stylesCreator = (theme: LegacyTheme, riskLevel: AccountRiskLevel) => {
  const { colors, radius, stroke, typefaces } = theme;
  const { surface, text } = colors.product;
  const color = getColorBasedOnRiskLevel(riskLevel, theme);
  const isHighRisk = riskLevel === 'high';
  const segment = { height: HEIGHT, borderRadius: radius.pill };
  // The mark is placed absolutely and takes no room, so at 'high' the container pads its bottom
  // for the label: 12, or 18 at a font scale of 1.5. On a bar 300 wide, a stop-out of 50% puts the
  // line at 150 and the label's start at 105. At 10% the spacer is held at 45 instead of 30, so
  // the label starts at 0. At 90% a label 100 wide would end at 325, so the spacer shrinks from
  // 270 to 245 and the label ends at 300.
  return {
    neutral: { ...segment, backgroundColor: surface.tonal.bolder },
    container: { paddingBottom: isHighRisk ? 12 * getFontScale() : 0 },
    bar: { flexDirection: 'row', gap: GAP, marginEnd: GAP },
    used: { ...segment, backgroundColor: color },
    remaining: {
      ...segment,
      ...(isHighRisk ? { borderWidth: 1, borderColor: color } : { backgroundColor: surface.tonal.bold }),
    },
    mark: { position: 'absolute', top: -6, start: 0, end: 0 },
    dash: {
      width: 1,
      height: 18,
      borderStartWidth: stroke.xs,
      borderStyle: 'dotted',
      borderColor: text.strong,
    },
    labelRow: { flexDirection: 'row' },
    // It keeps the label within the bar's ends, wherever the line stands.
    beforeLabel: { flexShrink: 1, minWidth: LABEL_LEAD },
    label: { ...typefaces.label.xxs, flexShrink: 0, marginStart: -LABEL_LEAD, color: text.strong },
  } as const;
};
