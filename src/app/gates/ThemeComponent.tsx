import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { StatusBar } from 'react-native';
import { ScreenView } from '#/features/diagnostics/components/ScreenView';
import { booleanEnv } from '#/network/config/booleanEnv';
import { useStores } from '#/root/useStores';
import { KitProvider } from '#/ui-kit/KitProvider';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { reportDrawingFailure } from '../error-boundary/reportFailure';

/** Hands the kits what they need of the app. */
export const ThemeComponent = observer(({ children }: PropsWithChildren) => {
  const { featureFlagsStore, localeStore, navigationStore, themeStore } = useStores();
  const { isDark } = themeStore;
  const { common, kit, tradingScreen } = localeStore.strings;
  return (
    <>
      <StatusBar barStyle={isDark ? 'light-content' : 'dark-content'} />
      <KitProvider
        theme={isDark ? darkTheme : lightTheme}
        texts={{
          ...kit,
          refresh: common.buttons.refresh,
          done: common.done,
          marketClosed: tradingScreen.marketOpenCountdown.title,
        }}
        goBack={navigationStore.goBack}
        ScreenView={ScreenView}
        reportFailure={booleanEnv.errorBoundaryEnabled ? reportDrawingFailure : undefined}
        areSheetsRedesigned={featureFlagsStore.get('BASE_MODAL_BOTTOMSHEET_2026_08')?.payload}
      >
        {children}
      </KitProvider>
    </>
  );
});
