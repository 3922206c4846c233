import { useEffect, useState } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { startMonitoring } from '#/features/diagnostics/logic/startMonitoring';
import { checkToResetUtms } from '#/features/notifications/logic/checkToResetUtms';
import { LocaleProvider } from '#/localisation/LocaleProvider';
import { NavigatorContainer } from '#/navigation/NavigatorContainer';
import type { KelvoConfigurationStart } from '#/network/regions/startKelvoConfiguration';
import { useLoadKelvoConfiguration } from '#/network/regions/useLoadKelvoConfiguration';
import { useNetworkStatus } from '#/network/status/useNetworkStatus';
import { measureSafeArea } from '#/platform/device/measureSafeArea';
import { GestureRootView } from '#/platform/gestures/GestureRootView';
import { getRootStore } from '#/root/getRootStore';
import { startTrafficRelay } from './developerTools';
import { BaseErrorBoundary } from './error-boundary/BaseErrorBoundary';
import { AuthGateComponent } from './gates/AuthGateComponent';
import { ForegroundComponent } from './gates/ForegroundComponent';
import { LoadingSplashScreen } from './gates/LoadingSplashScreen';
import { LocaleSyncComponent } from './gates/LocaleSyncComponent';
import { ThemeComponent } from './gates/ThemeComponent';
import { loadAhead } from './loadAhead';
import { navigationParts } from './navigationParts';

/**
 * Providers and gates in the order in which each needs the one before it. The error boundary is the outermost
 * that can draw: further in, the splash would cover its screen.
 */
export const App = ({ regionalStart }: { regionalStart: KelvoConfigurationStart }) => {
  const [safeArea] = useState(measureSafeArea);
  useNetworkStatus();
  useEffect(() => {
    startMonitoring(getRootStore);
    startTrafficRelay();
    checkToResetUtms();
    loadAhead();
  }, []);
  const isRegionConfigLoaded = useLoadKelvoConfiguration(regionalStart);
  return (
    <GestureRootView>
      <SafeAreaProvider initialMetrics={safeArea}>
        <BaseErrorBoundary>
          <ThemeComponent>
            <LoadingSplashScreen isRegionConfigLoaded={isRegionConfigLoaded}>
              <LocaleProvider>
                <LocaleSyncComponent>
                  <AuthGateComponent>
                    <ForegroundComponent>
                      <NavigatorContainer parts={navigationParts} />
                    </ForegroundComponent>
                  </AuthGateComponent>
                </LocaleSyncComponent>
              </LocaleProvider>
            </LoadingSplashScreen>
          </ThemeComponent>
        </BaseErrorBoundary>
      </SafeAreaProvider>
    </GestureRootView>
  );
};
