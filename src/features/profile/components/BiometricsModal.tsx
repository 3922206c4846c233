/*
 * Shows a sheet that explains where biometrics are allowed, with one button that opens the phone's
 * settings and one that closes the sheet. The caller owns the visibility: both the sheet and the
 * cancel button only call closeModal. Opening the settings does not close the sheet.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { EitherSheet } from '#/legacy-ui/components/modals/EitherSheet';
import { useStrings } from '#/localisation/useStrings';
import { logger } from '#/logging/logger';
import { openSystemSettings } from '#/platform/device/openSystemSettings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { BiometricsModalHeader } from './BiometricsModalHeader';

/**
 * testID is also the prefix of the ids of both buttons, so two sheets on one screen need different
 * values.
 */
type BiometricsModalProps = { isShowing: boolean; closeModal: () => void; testID?: string };

/**
 * The press handler ignores the returned promise, so the failure is caught here. Otherwise it
 * would be an unhandled rejection; now it is logged and the user sees nothing.
 */
const openPhoneSettings = () =>
  openSystemSettings('App').catch((error) =>
    logger.warn("[BiometricsModal] The phone's settings could not be opened", error),
  );

/** Sends the user to the phone's settings, where the app is allowed to ask for a fingerprint or face. */
export const BiometricsModal = observer(({ isShowing, closeModal, testID = '' }: BiometricsModalProps) => {
  const styles = useStyles();
  const { body, header } = useStrings().tradingSettingsScreen.options.biometricsModal;
  return (
    <EitherSheet
      testID={testID}
      visible={isShowing}
      onClose={closeModal}
      headerTitle={header}
      bottomInset={0}
      older={{ customHeaderComponent: () => <BiometricsModalHeader onPress={closeModal} /> }}
    >
      <View style={styles.content}>
        <TextView preset="Body/SM">{body}</TextView>
        <View style={styles.buttons}>
          <BaseButton
            testID={`${testID}.openSettingsButton`}
            buttonSize="Medium"
            text="Phone Settings"
            onPress={openPhoneSettings}
            buttonStyles={styles.button}
          />
          <BaseButton
            testID={`${testID}.cancelButton`}
            buttonSize="Medium"
            text="Cancel"
            onPress={closeModal}
            buttonStyles={styles.button}
          />
        </View>
      </View>
    </EitherSheet>
  );
});

/**
 * With flex 1 each, the two buttons share the row equally, whatever the length of their texts.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  content: { gap: spacing[24] },
  buttons: { flexDirection: 'row', gap: spacing[12] },
  button: { flex: 1 },
}));
