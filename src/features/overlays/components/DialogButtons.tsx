import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type DialogButton = { text: string; onPress: () => void; testID: string };

/** The two answers to a dialog, one below the other. */
export const DialogButtons = ({ primary, secondary }: { primary: DialogButton; secondary: DialogButton }) => {
  const styles = useStyles();
  return (
    <View style={styles.buttons}>
      <BaseButton {...primary} buttonSize="Large" buttonType="Primary" textColor={styles.primaryText} />
      <BaseButton {...secondary} buttonSize="Large" buttonType="Secondary" buttonStyles={styles.secondary} />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, dark, spacing, stroke } }) => ({
  buttons: { gap: spacing[8], marginTop: spacing[24] },
  primaryText: dark ? colors.text.primary : colors.text.inverse.primary,
  secondary: {
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    backgroundColor: colors.surface.primary,
  },
}));
