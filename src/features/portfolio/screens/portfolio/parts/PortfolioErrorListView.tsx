import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import { listStateTestIds } from '../../../components/list-states/listStateTestIds';

type PortfolioErrorListViewProps = { title: string; containerStyle?: StyleProp<ViewStyle> };

const { SettingsErrorDarkImage, SettingsErrorLightImage } = illustrationRegistry;

export const PortfolioErrorListView = ({ title, containerStyle }: PortfolioErrorListViewProps) => {
  const { dark } = useUIKitTheme();
  return (
    <View accessibilityRole="alert" style={[styles.column, containerStyle]}>
      <Image
        aria-hidden
        source={dark ? SettingsErrorDarkImage : SettingsErrorLightImage}
        style={styles.image}
      />
      <TextView
        testID={`${listStateTestIds.consolidatedFailedToLoad.name}.title`}
        preset="Body/SM"
        color="secondary"
        align="center"
      >
        {title}
      </TextView>
    </View>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: spacing[12], paddingTop: spacing[48], paddingHorizontal: spacing[16] },
  image: { width: 64, height: 64 },
});
