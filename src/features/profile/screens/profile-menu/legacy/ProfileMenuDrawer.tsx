import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { View, type ViewStyle } from 'react-native';
import { usePanelFocus } from '#/platform/accessibility/usePanelFocus';
import { loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { useProfileDrawerSync } from './useProfileDrawerSync';

const ProfileMenuPanel = loadLater(async () => (await import('./ProfileMenuPanel')).ProfileMenuPanel);

const panel: ViewStyle = { flex: 1, outlineWidth: 0 };

/** The older profile menu. It comes with the first page, so what it shows is loaded when it first opens. */
export const ProfileMenuDrawer = observer(() => {
  const { name } = useStores().localeStore.strings.profileDrawerMenu;
  const isOpen = useProfileDrawerSync();
  const focus = usePanelFocus(isOpen);
  const [hasOpened, setHasOpened] = useState(false);
  if (isOpen && !hasOpened) setHasOpened(true);
  if (!hasOpened) return null;
  return (
    <View {...focus} role="dialog" aria-label={name} style={panel}>
      <ProfileMenuPanel />
    </View>
  );
});
