import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { darkTheme } from '#/ui-kit/theme/UIKitTheme';

const { spacing } = darkTheme;

/** For whoever has sent the phone's question away, or was not recognised. It lies on the splash, which is dark. */
export const UnlockButton = observer(() => {
  const { biometricsStore, localeStore } = useStores();
  const { bottom } = useSafeAreaInsets();
  if (!biometricsStore.isRefused) return null;
  return (
    <View style={[styles.place, { bottom: bottom + spacing[32] }]}>
      <ButtonView
        testID="unlock-button"
        text={localeStore.strings.biometrics.reason}
        size="lg"
        themeOverride={darkTheme}
        onPress={biometricsStore.unlock}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  place: { position: 'absolute', start: spacing[24], end: spacing[24] },
});
