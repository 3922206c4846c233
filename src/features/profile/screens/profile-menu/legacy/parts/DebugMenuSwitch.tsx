/*
 * Shows a switch for the debug menu, with its value, its change handler and its visibility all
 * taken from one view model.
 */
import { observer } from 'mobx-react-lite';
import { BaseSwitch } from '#/legacy-ui/components/sections/BaseSwitch';
import { spacing } from '#/ui-kit/tokens/layout';
import { useProfileMenuDebugMenuToggleViewModel } from '../../../../hooks/useProfileMenuDebugMenuToggleViewModel';
import { profileDrawerMenuTestIds as ids } from '../profileDrawerMenuTestIds';

/**
 * The panel puts the switch outside the scroll view, so it needs side margins of its own. They use
 * the same token as the menu's padding, which keeps the edges in line.
 */
const row = { marginVertical: spacing[12], marginHorizontal: spacing[20] };

/** Only developers see it, so its text is not translated. */
export const DebugMenuSwitch = observer(() => {
  const vm = useProfileMenuDebugMenuToggleViewModel();
  if (!vm.isVisible) return null;
  return (
    <BaseSwitch
      testId={ids.debugMenu}
      title="Toggle Debug Menu"
      value={vm.toggleValue}
      onValueChange={vm.onToggle}
      style={row}
    />
  );
});
