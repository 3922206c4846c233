import { StyleSheet, View } from 'react-native';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { onboardingTestIds } from '../../onboardingTestIds';

/**
 * Stands in the middle of the screen, as the spinners before it do. `isCover` dims what lies below and takes every
 * touch.
 */
export const OnboardingLoadingView = ({ isCover = false }: { isCover?: boolean }) => {
  const { theme, fill, cover, behind } = useStyles();
  return (
    <View testID={onboardingTestIds.loader} style={[fill, isCover ? cover : behind]}>
      <SpinnerView size={theme.spacing[64]} color={theme.colors.icon.accent.blue.default} />
    </View>
  );
};

const useStyles = makeStyles(({ theme }) => ({
  theme,
  fill: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  behind: { pointerEvents: 'none' },
  cover: { backgroundColor: theme.opacity.overlay.subtle },
}));
