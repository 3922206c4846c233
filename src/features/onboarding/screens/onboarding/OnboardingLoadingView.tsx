import { StyleSheet, View } from 'react-native';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { onboardingTestIds } from '../../onboardingTestIds';

/** Covers everything and takes every touch. */
export const OnboardingLoadingView = () => {
  const { theme, cover } = useStyles();
  return (
    <View testID={onboardingTestIds.loader} style={cover}>
      <SpinnerView size={theme.spacing[64]} color={theme.colors.icon.accent.blue.default} />
    </View>
  );
};

const useStyles = makeStyles(({ theme }) => ({
  theme,
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.opacity.overlay.subtle,
  },
}));
