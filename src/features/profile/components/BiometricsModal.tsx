import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { BaseModal } from '#/legacy-ui/components/modals/BaseModal';
import { logger } from '#/logging/logger';
import { openSystemSettings } from '#/platform/device/openSystemSettings';
import { useStores } from '#/root/useStores';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { BiometricsModalHeader } from './BiometricsModalHeader';

type BiometricsModalProps = { isShowing: boolean; closeModal: () => void; testID?: string };

const openPhoneSettings = () =>
  openSystemSettings('App').catch((error) =>
    logger.warn("[BiometricsModal] The phone's settings could not be opened", error),
  );

/** Sends the user to the phone's settings, where the app is allowed to ask for a fingerprint or face. */
export const BiometricsModal = observer(({ isShowing, closeModal, testID = '' }: BiometricsModalProps) => {
  const styles = useStyles();
  const { featureFlagsStore, localeStore } = useStores();
  const { body, header } = localeStore.strings.tradingSettingsScreen.options.biometricsModal;
  const content = (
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
  );
  return featureFlagsStore.get('BASE_MODAL_BOTTOMSHEET_2026_08').payload ? (
    <BottomSheetView
      testID={testID}
      visible={isShowing}
      onClose={closeModal}
      headerTitle={header}
      bottomInset={0}
    >
      {content}
    </BottomSheetView>
  ) : (
    <BaseModal
      testID={testID}
      isShowing={isShowing}
      closeModal={closeModal}
      accessibilityLabel={header}
      customHeaderComponent={() => <BiometricsModalHeader onPress={closeModal} />}
      swipeDirection="down"
      safeArea="bottom"
    >
      {content}
    </BaseModal>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  content: { gap: spacing[24] },
  buttons: { flexDirection: 'row', gap: spacing[12] },
  button: { flex: 1 },
}));
