/*
 * Draws a switch that reads `isDark` from the theme store and on a press asks for the opposite;
 * the icon shows the theme that a press leads to, so the dark one has the sun.
 */
import { observer } from 'mobx-react-lite';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';

export const DarkModeSwitch = observer(() => {
  const { localeStore, themeStore } = useStores();
  const { isDark } = themeStore;
  return (
    <Pressable
      testID="toggle-dark-mode"
      accessibilityRole="switch"
      accessibilityLabel={localeStore.strings.registerHeader.toggleDarkMode}
      aria-checked={isDark}
      hitSlop={8}
      onPress={() => themeStore.toggleTheme(!isDark)}
    >
      <IconView icon={isDark ? 'Sun' : 'Moon'} />
    </Pressable>
  );
});
