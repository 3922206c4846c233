import { SafeAreaProvider } from 'react-native-safe-area-context';
import { MarketsScreen } from '#/features/instruments/screens/markets/MarketsScreen';
import { NavigatorContainer, type RouteScreens } from '#/navigation/NavigatorContainer';
import { GestureRootView } from '#/platform/GestureRootView';
import { getRootStore, registerRootStoreFactory } from '#/root/getRootStore';
import { AuthGateComponent } from './gates/AuthGateComponent';
import { ForegroundComponent } from './gates/ForegroundComponent';
import { LoadingSplashScreen } from './gates/LoadingSplashScreen';
import { ThemeComponent } from './gates/ThemeComponent';
import { RootStore } from './RootStore';

const screens: RouteScreens = { Markets: MarketsScreen };

// The stores are under way before anything is drawn, and so is the catalogue, which the first screen waits for.
registerRootStoreFactory(() => new RootStore());
const rootStore = getRootStore();
rootStore.initializer.start();
rootStore.foregroundStore.symbolTreeStore.initializer.start();
rootStore.foregroundStore.symbolListStore.initializer.start();

export const App = () => (
  <GestureRootView>
    <SafeAreaProvider>
      <ThemeComponent>
        <LoadingSplashScreen isRegionConfigLoaded>
          <AuthGateComponent>
            <ForegroundComponent>
              <NavigatorContainer screens={screens} />
            </ForegroundComponent>
          </AuthGateComponent>
        </LoadingSplashScreen>
      </ThemeComponent>
    </SafeAreaProvider>
  </GestureRootView>
);
