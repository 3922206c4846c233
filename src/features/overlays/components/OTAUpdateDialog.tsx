/*
 * Draws the modal that offers a restart into an update, or skipping it. The view model decides
 * whether it is visible and handles both buttons, while texts and colours come from the locale
 * store and the theme.
 */
import { observer } from 'mobx-react-lite';
import { AppModal } from '#/legacy-ui/components/modals/AppModal';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStores } from '#/root/useStores';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import type { OTAUpdateViewModel } from '../view-models/OTAUpdateViewModel';
import { DialogButtons } from './DialogButtons';

type OTAUpdateDialogProps = {
  vm: Pick<OTAUpdateViewModel, 'shouldShowModal' | 'onUpdatePress' | 'onSkipPress'>;
};

/** The user has to choose: nothing else closes it. */
export const OTAUpdateDialog = observer(({ vm }: OTAUpdateDialogProps) => {
  // One flag of the theme picks the picture: dark true gives SoftwareUpdateDark, false gives
  // SoftwareUpdateLight.
  const { colors, dark } = useUIKitTheme();
  const texts = useStores().localeStore.strings.OTAUpdateDialog;
  const { SoftwareUpdateDark, SoftwareUpdateLight } = illustrationRegistry;
  // The modal gets no handler for closing, to match dismissable being false. A press on one of the
  // two buttons reaches the view model, which then has to lower shouldShowModal.
  return (
    <AppModal
      testID="otaUpdateDialog.modal"
      isVisible={vm.shouldShowModal}
      dismissable={false}
      containerStyle={{ backgroundColor: colors.surface.primary }}
      icon={dark ? <SoftwareUpdateDark /> : <SoftwareUpdateLight />}
      title={texts.title}
      description={texts.description}
    >
      <DialogButtons
        primary={{
          text: texts.restartButton,
          onPress: vm.onUpdatePress,
          testID: 'otaUpdateDialog.updateButton',
        }}
        secondary={{ text: texts.skipButton, onPress: vm.onSkipPress, testID: 'otaUpdateDialog.skipButton' }}
      />
    </AppModal>
  );
});
