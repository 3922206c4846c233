import { StyleSheet, View } from 'react-native';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { onboardingTestIds } from '../../onboardingTestIds';

/** Fills its place and takes every touch. `isCover` dims what lies below. */
export const OnboardingLoadingView = ({ isCover = false }: { isCover?: boolean }) => {
  const { theme, fill, cover } = useStyles();
  return (
    <View testID={onboardingTestIds.loader} style={[fill, isCover && cover]}>
      <SpinnerView size={theme.spacing[64]} color={theme.colors.icon.accent.blue.default} />
    </View>
  );
};

const useStyles = makeStyles(({ theme }) => ({
  theme,
  fill: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  cover: { backgroundColor: theme.opacity.overlay.subtle },
}));
