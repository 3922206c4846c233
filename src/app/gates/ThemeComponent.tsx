import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { StatusBar } from 'react-native';
import { useStores } from '#/root/useStores';
import { KitProvider } from '#/ui-kit/KitProvider';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';

export const ThemeComponent = observer(({ children }: PropsWithChildren) => {
  const { localeStore, themeStore } = useStores();
  const { isDark } = themeStore;
  const { common, kit } = localeStore.strings;
  return (
    <>
      <StatusBar barStyle={isDark ? 'light-content' : 'dark-content'} />
      <KitProvider
        theme={isDark ? darkTheme : lightTheme}
        texts={{ loading: kit.loading, refresh: common.buttons.refresh, done: common.done }}
      >
        {children}
      </KitProvider>
    </>
  );
});
