import { useEffect } from 'react';
import { View } from 'react-native';
import { LogoutReason } from '#/features/auth/logic/LogoutReason';
import { AppNeedsToRelaunchErrorLight } from '#/legacy-ui/illustrations/AppNeedsToRelaunchErrorLight';
import { useStyleCreator } from '#/legacy-ui/theme/useStyleCreator';
import { localeMap } from '#/localisation/localeMap';
import { Pressable } from '#/platform/controls/Pressable';
import { testProps } from '#/platform/controls/testProps';
import { reloadApp } from '#/platform/lifecycle/reloadApp';
import { splashScreen } from '#/platform/lifecycle/splashScreen';
import { Text } from '#/platform/text/Text';
import { getRootStore } from '#/root/getRootStore';
import { testIds } from '#/test-ids/testIds';

/** The stores themselves may be what failed. */
const findStores = () => {
  try {
    return getRootStore();
  } catch {
    return undefined;
  }
};

const relaunch = (): void => {
  const stores = findStores();
  if (stores) stores.authStore.logout({ reason: LogoutReason.USER_INITIATED });
  else reloadApp();
};

/** The message's later lines begin with spaces, which would push them out of the middle. */
const INDENT = /^ +/gm;
const ROUNDED = { borderRadius: 16 };
const TOUCH_MARGIN = { top: 4, bottom: 4 };

/** All that is left when the app cannot be drawn. It needs nothing of what lies above it. */
export const BaseErrorBoundaryView = () => {
  const styles = useStyleCreator();
  const strings = findStores()?.localeStore.strings ?? localeMap.en;
  const { message, button } = strings.errorBoundary;

  // The failure may have come before anybody took the splash away.
  useEffect(splashScreen.hide, []);

  return (
    <View style={styles.main}>
      <AppNeedsToRelaunchErrorLight style={[styles.image, ROUNDED]} />
      <Text style={styles.message}>{message.replaceAll(INDENT, '')}</Text>
      <Pressable
        {...testProps(testIds.errorBoundary.relaunchButton)}
        accessibilityRole="button"
        hitSlop={TOUCH_MARGIN}
        onPress={relaunch}
        style={({ pressed }) => (pressed ? styles.buttonPressed : styles.button)}
      >
        <Text style={styles.buttonText}>{button}</Text>
      </Pressable>
    </View>
  );
};
