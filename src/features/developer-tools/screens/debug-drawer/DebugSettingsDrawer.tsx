/*
 * Holds the panel back until the drawer is first opened, then keeps it mounted, so that closing
 * and reopening does not rebuild it. The mock switches are connected from the first mount, whether
 * or not the drawer has been opened.
 */
import { useState } from 'react';
import { View, type ViewStyle } from 'react-native';
import { usePanelFocus } from '#/platform/accessibility/usePanelFocus';
import { useStores } from '#/root/useStores';
import { darkTheme } from '#/ui-kit/theme/UIKitTheme';
import { UIKitThemeProvider } from '#/ui-kit/theme/UIKitThemeProvider';
import { DebugSettingsPanel } from './DebugSettingsPanel';
import { useIsDrawerOpen } from './useDebugDrawer';
import { useMockSwitches } from './useMockSwitches';

const panel: ViewStyle = { flex: 1, outlineWidth: 0 };

/** What the developers' drawer holds. It is there while the menu is switched on, and dark in both themes. */
export const DebugSettingsDrawer = () => {
  const { name } = useStores().localeStore.strings.debugMenuSettings;
  const isOpen = useIsDrawerOpen();
  const focus = usePanelFocus(isOpen);
  const [hasOpened, setHasOpened] = useState(false);
  // Setting state during render makes React run this component again at once, so the panel appears
  // together with the opening. The hasOpened check ends the loop: after one pass the condition is
  // false for good.
  if (isOpen && !hasOpened) setHasOpened(true);
  // This stays above the early return. Hooks must run in the same order on each render, and the
  // mock errors have to work before the drawer is first opened.
  useMockSwitches();
  if (!hasOpened) return null;
  return (
    <View {...focus} role="dialog" aria-label={name} style={panel}>
      <UIKitThemeProvider theme={darkTheme}>
        <DebugSettingsPanel />
      </UIKitThemeProvider>
    </View>
  );
};
