import { Image, StyleSheet, View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';

type TrendingMaintenanceViewProps = { testIds: { container: string; icon: string; text: string } };

const { SettingsErrorDarkImage, SettingsErrorLightImage } = illustrationRegistry;

/** Stands in place of a ranked list whose server is being worked on. */
export const TrendingMaintenanceView = ({ testIds }: TrendingMaintenanceViewProps) => {
  const { maintenanceView } = useStrings().discoverScreen.trending;
  const { dark } = useUIKitTheme();
  return (
    <View role="status" testID={testIds.container} style={styles.column}>
      <Image
        aria-hidden
        testID={testIds.icon}
        source={dark ? SettingsErrorDarkImage : SettingsErrorLightImage}
        style={styles.image}
      />
      <TextView testID={testIds.text} preset="Body/XS" color="secondary" align="center">
        {maintenanceView.description}
      </TextView>
    </View>
  );
};

const styles = StyleSheet.create({
  column: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[16],
    padding: spacing[32],
  },
  image: { width: 64, height: 64 },
});
