import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type DialogButton = { text: string; onPress: () => void; testID: string };

/** The two answers to a dialog, one below the other. */
export const DialogButtons = ({ primary, secondary }: { primary: DialogButton; secondary: DialogButton }) => {
  const styles = useStyles();
  return (
    <View style={styles.buttons}>
      <BaseButton
        {...primary}
        buttonSize="Large"
        buttonType="Primary"
        textNumberOfLines={2}
        textColor={styles.primaryText}
        textStyles={styles.text}
      />
      <BaseButton {...secondary} buttonSize="Large" buttonType="Secondary" buttonStyles={styles.secondary} />
      {/* The dialog comes by itself. A tap that was meant for the screen below is no answer. */}
      <TouchShieldView />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, dark, spacing, stroke } }) => ({
  buttons: { gap: spacing[8], marginTop: spacing[24] },
  text: { textAlign: 'center' },
  primaryText: dark ? colors.text.primary : colors.text.inverse.primary,
  secondary: {
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    backgroundColor: colors.surface.primary,
  },
}));
