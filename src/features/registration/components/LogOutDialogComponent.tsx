/*
 * Shows a modal with two buttons, one to confirm the log-out and one to cancel it. It keeps no
 * state: visibility and progress come in through `vm`, and the answers go back through its two
 * callbacks. Closing the modal by its own means counts as a cancel.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { AppModal } from '#/legacy-ui/components/modals/AppModal';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { logOutDialogTestIds as ids } from './logOutDialogTestIds';

/**
 * Only what the dialog needs, so that any view model of this shape can drive it.
 */
type LogOutDialog = {
  readonly isVisible: boolean;
  /**
   * While true, the confirm button shows its progress and both buttons are disabled, so neither a
   * second confirmation nor a cancel can come from them.
   */
  readonly isLoggingOut: boolean;
  onConfirm: () => void;
  onCancel: () => void;
};

/** Asks before a log-out. What confirming does is up to the view model. */
export const LogOutDialogComponent = observer(({ vm }: { vm: LogOutDialog }) => {
  const styles = useStyles();
  const texts = useStores().localeStore.strings.profileMenuScreen.logOutDialog;
  // The callbacks are taken off `vm` and called without it, so they must not depend on `this`
  // being bound by the call.
  const { isVisible, isLoggingOut, onConfirm, onCancel } = vm;
  return (
    <AppModal
      testID={ids.modal}
      isVisible={isVisible}
      onRequestCloseModal={onCancel}
      containerStyle={styles.card}
      title={texts.title}
      description={texts.subtitle}
      descriptionStyle={styles.subtitle}
    >
      <View style={styles.buttons}>
        <ButtonView
          testID={ids.logOutButton}
          isFullWidth
          size="lg"
          variant="negative"
          text={texts.logOutButton}
          loading={isLoggingOut}
          disabled={isLoggingOut}
          onPress={onConfirm}
        />
        <ButtonView
          testID={ids.cancelButton}
          isFullWidth
          size="lg"
          variant="outline"
          text={texts.cancelButton}
          disabled={isLoggingOut}
          onPress={onCancel}
        />
        {/* The second tap on the row that has opened it is no answer. */}
        <TouchShieldView />
      </View>
    </AppModal>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  card: { backgroundColor: colors.surface.desaturated.primary },
  subtitle: { marginTop: spacing[8], color: colors.text.secondary },
  buttons: { gap: spacing[8], marginTop: spacing[24] },
}));
