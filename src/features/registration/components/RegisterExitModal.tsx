import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import type { RegisterExitModalViewModel } from '../view-models/RegisterExitModalViewModel';
import { InlineLinkView } from './InlineLinkView';

type RegisterExitModalProps = { vm: RegisterExitModalViewModel; testID: string };

export const RegisterExitModal = observer(({ vm, testID }: RegisterExitModalProps) => {
  const { registerHeader, sca } = useStores().localeStore.strings;
  const { title, description, supportEmail, continueButton } = sca.onboarding.closeOnboardingModal;
  return (
    <BottomSheetView
      testID={`${testID}.exitModal`}
      visible={vm.visible}
      onClose={vm.onClose}
      headerTitle={title}
      bottomInset={0}
      primaryButton={{ text: continueButton, onPress: vm.onClose }}
      secondaryButton={{ text: registerHeader.exitModal.saveAndExitButton, onPress: vm.onConfirm }}
    >
      <TextView color="secondary">
        {description}
        <InlineLinkView onPress={vm.onContactSupport}>{supportEmail}</InlineLinkView>
      </TextView>
    </BottomSheetView>
  );
});
