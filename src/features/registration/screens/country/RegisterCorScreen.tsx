/*
 * Puts the country step together: it makes the view model, picks the view that belongs to its
 * state and sets it into the registration frame. A change of state swaps the view but not the view
 * model, which goes to whichever view is shown.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { LogOutDialogComponent } from '../../components/LogOutDialogComponent';
import { RegisterFrameView } from '../../components/RegisterFrameView';
import { useRegisterLogOutDialog } from '../../hooks/useRegisterLogOutDialog';
import { RegisterCorScreenViewModel } from '../../view-models/RegisterCorScreenViewModel';
import { useRegisterNavigation } from '../register/useRegisterNavigation';
import { CorErrorStateView } from './CorErrorStateView';
import { CorFormStateView } from './CorFormStateView';
import { CorLoadingStateView } from './CorLoadingStateView';
import { registerCorScreenTestIds as testIds } from './registerCorScreenTestIds';

/**
 * The keys are the values of `vm.state`, so a new state needs an entry here. Each view has to
 * accept `vm`, as one expression renders them all.
 */
const STATES = { loading: CorLoadingStateView, error: CorErrorStateView, form: CorFormStateView };

/** The first step of the registration. */
export const RegisterCorScreen = observer(() => {
  const stores = useStores();
  const navigation = useRegisterNavigation();
  const vm = useViewModel(() => new RegisterCorScreenViewModel(stores, navigation), [stores, navigation]);
  // May be undefined. The header then gets no log-out handler and no close button, and no dialog
  // is mounted.
  const logOutDialog = useRegisterLogOutDialog(vm.isRegistrationRoot);
  // Another state means another component type, so React unmounts the old view, and whatever state
  // that view held itself is gone.
  const StateView = STATES[vm.state];
  return (
    <RegisterFrameView
      header={{
        testID: testIds.header,
        backButtonAccessibilityLabel: vm.strings.backButtonAccessibilityLabel,
        logoutLabel: stores.localeStore.strings.common.buttons.logout,
        onLogoutPress: logOutDialog?.onShow,
        showThemeSwitch: true,
        showCloseButton: logOutDialog !== undefined,
        onBackPress: vm.onBackPress,
      }}
    >
      <StateView vm={vm} />
      {logOutDialog && <LogOutDialogComponent vm={logOutDialog} />}
    </RegisterFrameView>
  );
});
