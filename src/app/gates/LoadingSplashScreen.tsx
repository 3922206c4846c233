import { observer } from 'mobx-react-lite';
import { type PropsWithChildren, useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { splashScreen } from '#/platform/splashScreen';
import { useStores } from '#/root/useStores';
import { darkTheme } from '#/ui-kit/theme/UIKitTheme';

/** Covers the app until it can show something. Navigation gets ready underneath. */
export const LoadingSplashScreen = observer(
  ({ isRegionConfigLoaded, children }: PropsWithChildren<{ isRegionConfigLoaded: boolean }>) => {
    const { authStore, connectorUrlManagerStore, navigationStore } = useStores();
    const [isStartPending, setIsStartPending] = useState(true);
    const isReady =
      isRegionConfigLoaded &&
      navigationStore.isInitialized &&
      !!connectorUrlManagerStore.connectorDetails?.wsUrl;

    useEffect(() => {
      if (isReady) setIsStartPending(false);
    }, [isReady]);

    useEffect(() => {
      if (isRegionConfigLoaded) splashScreen.hide();
    }, [isRegionConfigLoaded]);

    return (
      <>
        {isRegionConfigLoaded && children}
        {(authStore.isLoading || isStartPending) && (
          <>
            <StatusBar barStyle="light-content" />
            <View style={styles.cover} testID="logo-loader-view" />
          </>
        )}
      </>
    );
  },
);

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, backgroundColor: darkTheme.colors.surface.primary },
});
