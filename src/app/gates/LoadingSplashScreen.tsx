import { observer } from 'mobx-react-lite';
import { type PropsWithChildren, useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import type { MetricsStore } from '#/features/diagnostics/stores/MetricsStore';
import { logger } from '#/logging/logger';
import { testProps } from '#/platform/controls/testProps';
import { getProcessStartTime } from '#/platform/lifecycle/processStartTime';
import { splashScreen } from '#/platform/lifecycle/splashScreen';
import { loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { areFirstListsIn } from '../firstLists';
import { Logo } from './Logo';
import { SplashBackground } from './SplashBackground';

const LONGEST_WAIT_MS = 3000;
/** Without its lists the first screen shows skeletons. */
const LONGEST_WAIT_FOR_LISTS_MS = 400;

// Browsers never lock the app.
const UnlockButton = loadLater(async () => (await import('./UnlockButton')).UnlockButton);

const reportLaunchTime = async (metricsStore: MetricsStore): Promise<void> => {
  try {
    const duration = Date.now() - (await getProcessStartTime());
    metricsStore.reportAction('app_launch_to_region_config_loaded', duration);
  } catch (err) {
    logger.error('[LoadingSplashScreen] Failed to retrieve app start time', { err });
  }
};

/** True once something is there, or has had its time. */
const useWait = (isReady: boolean, name: string, longestWait = LONGEST_WAIT_MS): boolean => {
  const [hasExpired, setHasExpired] = useState(false);
  useEffect(() => {
    if (isReady) return undefined;
    const timer = setTimeout(() => {
      logger.warn(`[LoadingSplashScreen] ${name} readiness timed out`);
      setHasExpired(true);
    }, longestWait);
    return () => clearTimeout(timer);
  }, [isReady, name, longestWait]);
  return isReady || hasExpired;
};

type LoadingSplashScreenProps = PropsWithChildren<{ isRegionConfigLoaded: boolean }>;

/** Covers the app until it can be seen. Navigation gets ready underneath, though not while the app is locked. */
export const LoadingSplashScreen = observer(
  ({ isRegionConfigLoaded, children }: LoadingSplashScreenProps) => {
    const {
      appLaunchStore,
      authStore,
      connectorUrlManagerStore,
      featureFlagsStore,
      localeStore,
      metricsStore,
      navigationStore,
    } = useStores();
    const hasFlags = useWait(featureFlagsStore.ready, 'Feature flag');
    const hasLanguage = useWait(localeStore.isReady, 'Language');
    const hasLists = useWait(areFirstListsIn(), 'First list', LONGEST_WAIT_FOR_LISTS_MS);
    const [isStartPending, setIsStartPending] = useState(true);
    const isReady =
      isRegionConfigLoaded &&
      navigationStore.isInitialized &&
      !appLaunchStore.showLoadingScreen &&
      !!connectorUrlManagerStore.connectorDetails?.wsUrl;

    useEffect(() => {
      if (isReady) setIsStartPending(false);
    }, [isReady]);

    useEffect(() => {
      if (!isRegionConfigLoaded) return;
      splashScreen.hide();
      reportLaunchTime(metricsStore);
    }, [isRegionConfigLoaded, metricsStore]);

    const isCovered = authStore.isLoading || isStartPending || !hasFlags || appLaunchStore.showLoadingScreen;
    return (
      <>
        {/* The flags decide how the screens hang together. */}
        {isRegionConfigLoaded && hasLanguage && hasFlags && hasLists && children}
        {isCovered && (
          <>
            <StatusBar barStyle="light-content" />
            <View style={StyleSheet.absoluteFill} {...testProps('logo-loader-view')}>
              <SplashBackground>
                <Logo />
                {appLaunchStore.showLoadingScreen && <UnlockButton />}
              </SplashBackground>
            </View>
          </>
        )}
      </>
    );
  },
);
