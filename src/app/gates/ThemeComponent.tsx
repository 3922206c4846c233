import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { StatusBar } from 'react-native';
import { useStores } from '#/root/useStores';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { UIKitThemeProvider } from '#/ui-kit/theme/UIKitThemeProvider';

export const ThemeComponent = observer(({ children }: PropsWithChildren) => {
  const { isDark } = useStores().themeStore;
  return (
    <>
      <StatusBar barStyle={isDark ? 'light-content' : 'dark-content'} />
      <UIKitThemeProvider theme={isDark ? darkTheme : lightTheme}>{children}</UIKitThemeProvider>
    </>
  );
});
