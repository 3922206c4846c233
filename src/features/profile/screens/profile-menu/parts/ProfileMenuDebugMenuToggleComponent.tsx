/*
 * Shows a single switch for the debug menu in an untitled group, or nothing when the view model
 * says it is hidden. The switch holds no state of its own: it draws toggleValue and reports
 * changes to onToggle.
 */
import { observer } from 'mobx-react-lite';
import { MenuActionGroupView } from '../../../components/MenuActionGroupView';
import { MenuActionToggleRowView } from '../../../components/MenuActionToggleRowView';
import { useProfileMenuDebugMenuToggleViewModel } from '../../../hooks/useProfileMenuDebugMenuToggleViewModel';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';

/** Only developers see it, so its text is not translated. */
export const ProfileMenuDebugMenuToggleComponent = observer(() => {
  // Must stay above the early return, since React needs the same hooks in the same order on each
  // render.
  const vm = useProfileMenuDebugMenuToggleViewModel();
  if (!vm.isVisible) return null;
  return (
    <MenuActionGroupView>
      <MenuActionToggleRowView
        testID={profileMenuScreenTestIds.toggleDebugMenu}
        label="Debug Menu"
        leftIcon="Bug"
        switchValue={vm.toggleValue}
        onSwitchValueChange={vm.onToggle}
      />
    </MenuActionGroupView>
  );
});
