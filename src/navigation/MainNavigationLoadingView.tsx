import { View } from 'react-native';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { GradientOverlayView } from '#/ui-kit/components/layout/GradientOverlayView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

const centre = { flex: 1, alignItems: 'center', justifyContent: 'center' } as const;

/** While it is not known yet whether the user goes on with the onboarding. */
export const MainNavigationLoadingView = () => {
  const { colors, spacing } = useUIKitTheme();
  return (
    <GradientOverlayView>
      <View style={centre}>
        <SpinnerView size={spacing[64]} color={colors.icon.accent.blue.default} />
      </View>
    </GradientOverlayView>
  );
};
