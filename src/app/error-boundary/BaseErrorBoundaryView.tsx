import { useEffect } from 'react';
import { StyleSheet, useColorScheme, View } from 'react-native';
import { LogoutReason } from '#/features/auth/stores/MobileAuthStore';
import { testIds } from '#/features/diagnostics/logic/test-ids/testIds';
import { AppNeedsToRelaunchErrorLight } from '#/legacy-ui/illustrations/AppNeedsToRelaunchErrorLight';
import { en } from '#/localisation/strings/en';
import { Pressable } from '#/platform/Pressable';
import { reloadApp } from '#/platform/reloadApp';
import { splashScreen } from '#/platform/splashScreen';
import { Text } from '#/platform/Text';
import { testProps } from '#/platform/testProps';
import { getRootStore } from '#/root/getRootStore';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { colorPalette } from '#/ui-kit/tokens/colorPalette';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { typeface } from '#/ui-kit/tokens/typography';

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

/** All that is left when the app cannot be drawn. It needs nothing of what lies above it. */
export const BaseErrorBoundaryView = () => {
  const { colors } = useColorScheme() === 'dark' ? darkTheme : lightTheme;
  const strings = findStores()?.localeStore.strings ?? en;
  const { message, button } = strings.errorBoundary;

  // The failure may have come before anybody took the splash away.
  useEffect(splashScreen.hide, []);

  return (
    <View style={[styles.page, { backgroundColor: colors.surface.primary }]}>
      <AppNeedsToRelaunchErrorLight />
      <Text style={[typeface.body.md, styles.message, { color: colors.text.primary }]}>{message}</Text>
      <Pressable
        {...testProps(testIds.errorBoundary.relaunchButton)}
        role="button"
        onPress={relaunch}
        style={({ pressed }) => [styles.button, pressed && styles.pressedButton]}
      >
        <Text style={[typeface.label.md, { color: colors.text.fixed.inverse.primary }]}>{button}</Text>
      </Pressable>
    </View>
  );
};

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[24],
    padding: spacing[24],
  },
  message: { textAlign: 'center' },
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: spacing[32],
    borderRadius: radius.pill,
    backgroundColor: colorPalette.blue[600],
  },
  pressedButton: { backgroundColor: colorPalette.blue[700] },
});
