/*
 * Draws a failure as a single row: an icon, a message that takes the free width, and a small
 * button. It holds no state; the caller gives the texts, the icon and what a press does. The
 * theme's styles also carry two plain colours, which go to the icon as props.
 */
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import type { LegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { buildTestIds } from '#/test-ids/buildTestIds';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type ErrorListViewProps = {
  message: string;
  buttonText: string;
  Icon: LegacyIcon;
  onButtonPress: () => void;
};

const testIds = buildTestIds('marketsScreen.forYouTabScreen.errorListView', {
  icon: true,
  message: true,
  button: true,
});

/** Says in one row that something could not be loaded, and offers to try again. */
export const ErrorListView = ({ message, buttonText, Icon, onButtonPress }: ErrorListViewProps) => {
  const styles = useStyles();
  return (
    <View accessibilityRole="alert" style={styles.row}>
      <Icon testID={testIds.icon} width={40} fill={styles.ground} fillSecondary={styles.iconColor} />
      <TextView testID={testIds.message} preset="Body/SM" style={styles.message}>
        {message}
      </TextView>
      <BaseButton testID={testIds.button} buttonSize="Small" text={buttonText} onPress={onButtonPress} />
    </View>
  );
};

/**
 * Here ground and iconColor are colours, not style objects. The first repeats the backgroundColor
 * of the row, so that the icon's main fill blends into it; change the two together.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[12],
    padding: spacing[12],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.secondary,
  },
  ground: colors.surface.secondary,
  iconColor: colors.text.error,
  message: { flex: 1 },
}));
