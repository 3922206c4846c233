/*
 * Draws a card for one indicator: its title with the periods on one side, a switch and a settings
 * button on the other. It holds no state, so the switch is given isEnabled and the change is left
 * to onToggle.
 */
import { View } from 'react-native';
import { ToggleSwitch } from '#/legacy-ui/components/sections/ToggleSwitch';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ChartIndicatorRow } from '../../view-models/ChartIndicatorsModalViewModel';
import { getIndicatorRowTestIds } from './getIndicatorRowTestIds';

/**
 * IndicatorRow takes these props too, so a change here reaches both rows.
 */
export type ChartIndicatorsRowViewProps = {
  /**
   * Periods are drawn in brackets unless undefined, so 14 shows as (14) and a 0 would show as (0).
   */
  row: ChartIndicatorRow;
  settingsLabel: string;
  onToggle: () => void;
  onSettingsPress: () => void;
};

/**
 * Widens the button's touch area without moving anything in the row.
 */
const SLOP = { top: 12, bottom: 12, left: 8, right: 8 };

export const ChartIndicatorsRowView = ({
  row: { type, title, periods, isEnabled },
  settingsLabel,
  onToggle,
  onSettingsPress,
}: ChartIndicatorsRowViewProps) => {
  const styles = useStyles();
  const ids = getIndicatorRowTestIds(type);
  return (
    <View testID={ids.row} style={styles.card}>
      <View testID={ids.titleSection} style={styles.titleSection}>
        <TextView testID={ids.title} preset="Body/SM">
          {title}
        </TextView>
        {periods !== undefined && <TextView testID={ids.period} preset="Body/SM">{`(${periods})`}</TextView>}
      </View>
      <View style={styles.controls}>
        <ToggleSwitch
          testID={ids.row}
          accessibilityLabel={title}
          isOn={isEnabled}
          onToggle={onToggle}
          onColor={styles.colors.surface.accent.blue.default}
        />
        <IconButtonView
          testID={ids.icon}
          accessibilityLabel={settingsLabel}
          icon="MoreHorizontal"
          hitSlop={SLOP}
          onPress={onSettingsPress}
        />
      </View>
    </View>
  );
};

/**
 * Colors go out with the styles because the switch takes a plain color for its on state. The title
 * section stays left to right, so that the periods follow the title in right-to-left layouts too.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  colors,
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[8],
    marginBottom: spacing[8],
    paddingHorizontal: spacing[16],
    paddingVertical: spacing[12],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.secondary,
  },
  titleSection: {
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: spacing[4],
    direction: 'ltr',
  },
  controls: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
}));
