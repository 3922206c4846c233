/*
 * Draws one row of the settings: a title and a description beside a switch. It keeps no state of
 * its own: a press only reports the wanted value, and the switch shows it once the parent passes
 * it back in `isToggledOn`.
 */
import { View } from 'react-native';
import { ToggleSwitchView } from '#/ui-kit/components/checkboxes/ToggleSwitchView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type NotificationSettingCardProps = {
  /**
   * A prefix: the title, the description and the switch add their own endings to it.
   */
  testId: string;
  isToggledOn: boolean;
  title: string;
  description: string;
  /**
   * Gets the value after the press, so a switch that is on reports false.
   */
  onValueChange: (value: boolean) => void;
};

/** One kind of notification, and whether the list keeps it. */
export const NotificationSettingCard = ({
  testId,
  isToggledOn,
  title,
  description,
  onValueChange,
}: NotificationSettingCardProps) => {
  const styles = useStyles();
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <TextView testID={`${testId}.title`} preset="Label/MD">
          {title}
        </TextView>
        <TextView testID={`${testId}.description`} preset="Body/SM" color="secondary">
          {description}
        </TextView>
      </View>
      <ToggleSwitchView
        testID={`${testId}.switch`}
        accessibilityLabel={title}
        size="xs"
        checked={isToggledOn}
        onToggle={() => onValueChange(!isToggledOn)}
      />
    </View>
  );
};

/**
 * `flex: 1` gives the texts the width that the switch leaves, so a long description wraps beside
 * it.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    padding: spacing[16],
    borderBottomWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
  },
  texts: { flex: 1, gap: spacing[4] },
}));
