/*
 * Shows sign-up, login and the enabled social sign-ins, and hands each press to the view model,
 * which also supplies the texts and the loading states. As an observer it renders again when a
 * value that it read from there changes. Both the theme and the sizes are settled here: always
 * dark, and smaller on a compact screen.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { darkTheme } from '#/ui-kit/theme/UIKitTheme';
import type { LandingScreenRedesignViewModel } from '../../view-models/LandingScreenRedesignViewModel';
import { landingScreenTestIds as ids } from './landingScreenTestIds';
import { SocialLoginDividerView } from './SocialLoginDividerView';
import { SocialSignInButtonView } from './SocialSignInButtonView';
import { useIsCompact } from './useIsCompact';

const { spacing } = darkTheme;

// Each reaches outwards, so that neither covers the other.
const TO_THE_LEFT = { top: 16, bottom: 16, left: 80, right: 8 };
/**
 * These sides are physical and do not mirror, but the row does. Read from right to left, Apple's
 * button comes first and so lies on the right, which is why the two areas change places with
 * `isRTL`.
 */
const TO_THE_RIGHT = { top: 16, bottom: 16, left: 8, right: 80 };

/** The ways into the app. */
export const LandingButtonsView = observer(({ vm }: { vm: LandingScreenRedesignViewModel }) => {
  const isCompact = useIsCompact();
  const size = isCompact ? 'md' : 'lg';
  // While a social sign-in runs, `isSocialLoading` disables both round-trip buttons, and
  // `pendingSocialLogin` decides which of them shows that it is loading.
  const { login, signup, socialLogin } = vm.strings;
  return (
    <View style={{ gap: isCompact ? spacing[8] : spacing[12] }}>
      <ButtonView
        testID={ids.signupButton}
        text={signup}
        size={size}
        themeOverride={darkTheme}
        onPress={() => {
          // The press is logged before it is handled, so the entry comes ahead of whatever the
          // handler does.
          vm.activityLog('Sign up');
          vm.onSignUpPress();
        }}
      />
      <ButtonView
        testID={ids.loginButton}
        text={login}
        size={size}
        variant="outline"
        loading={vm.isAuthLoading}
        themeOverride={darkTheme}
        onPress={() => {
          vm.activityLog('Login');
          vm.onLoginPress();
        }}
      />
      {vm.isAnySocialSignInEnabled && (
        <>
          <SocialLoginDividerView testID={ids.socialDivider} label={socialLogin.divider} theme={darkTheme} />
          <View style={styles.social}>
            {vm.isAppleSignInEnabled && (
              <SocialSignInButtonView
                testID={ids.appleSignInButton}
                icon="AppleLogo"
                accessibilityLabel={socialLogin.continueWithApple}
                loading={vm.pendingSocialLogin === 'apple'}
                disabled={vm.isSocialLoading}
                hitSlop={isRTL ? TO_THE_RIGHT : TO_THE_LEFT}
                theme={darkTheme}
                onPress={vm.onAppleSignInPress}
              />
            )}
            {vm.isGoogleSignInEnabled && (
              <SocialSignInButtonView
                testID={ids.googleSignInButton}
                icon="GoogleLogo"
                accessibilityLabel={socialLogin.continueWithGoogle}
                loading={vm.pendingSocialLogin === 'google-oauth2'}
                disabled={vm.isSocialLoading}
                hitSlop={isRTL ? TO_THE_LEFT : TO_THE_RIGHT}
                theme={darkTheme}
                onPress={vm.onGoogleSignInPress}
              />
            )}
          </View>
        </>
      )}
    </View>
  );
});

/**
 * Each button's touch area reaches 8 into this gap, so a gap under 16 would make the two overlap.
 */
const styles = StyleSheet.create({
  social: { flexDirection: 'row', justifyContent: 'center', gap: spacing[16] },
});
