import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { StatusBar } from 'react-native';
import { useStores } from '#/root/useStores';
import { KitProvider } from '#/ui-kit/KitProvider';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';

export const ThemeComponent = observer(({ children }: PropsWithChildren) => {
  const { localeStore, themeStore } = useStores();
  const { isDark } = themeStore;
  return (
    <>
      <StatusBar barStyle={isDark ? 'light-content' : 'dark-content'} />
      <KitProvider theme={isDark ? darkTheme : lightTheme} texts={localeStore.strings.kit}>
        {children}
      </KitProvider>
    </>
  );
});
