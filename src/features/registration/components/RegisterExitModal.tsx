/*
 * Connects the exit view model to the pause sheet: the sheet's second button, labelled as save and
 * exit, calls `onConfirm`, while continuing or closing calls `onClose`.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import type { RegisterExitModalViewModel } from '../view-models/RegisterExitModalViewModel';
import { PauseSheetView } from './PauseSheetView';

type RegisterExitModalProps = { vm: RegisterExitModalViewModel; testID: string };

/**
 * The test id is built from the header's: "header" gives "header.exitModal".
 */
export const RegisterExitModal = observer(({ vm, testID }: RegisterExitModalProps) => {
  const { exitModal } = useStores().localeStore.strings.registerHeader;
  return (
    <PauseSheetView
      testID={`${testID}.exitModal`}
      visible={vm.visible}
      onClose={vm.onClose}
      onContactSupport={vm.onContactSupport}
      bottomInset={0}
      secondaryButton={{ text: exitModal.saveAndExitButton, onPress: vm.onConfirm }}
    />
  );
});
