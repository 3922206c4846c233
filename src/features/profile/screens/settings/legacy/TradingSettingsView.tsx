/*
 * Draws the older settings as a scrolling column of switches and links, followed by the sheets and
 * the cover that shows while a change is saved. Values and handlers come from the view model
 * passed in, with two exceptions: the biometrics row makes a view model of its own, and the open
 * state of the About sheet is kept here. A switch shows what the view model holds, so a tap
 * reaches the screen by way of the view model's state.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { OneTapTradingModalView } from '#/features/quick-trade/components/one-tap/OneTapTradingModalView';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { BaseSwitch } from '#/legacy-ui/components/sections/BaseSwitch';
import { useStores } from '#/root/useStores';
import { testIds } from '#/test-ids/testIds';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { TradingSettingsViewModel } from '../../../view-models/legacy/TradingSettingsViewModel';
import { AboutModal } from './parts/AboutModal';
import { BiometricsToggleComponent } from './parts/BiometricsToggleComponent';
import { LanguageSettingView } from './parts/LanguageSettingView';
import { SavingView } from './parts/SavingView';
import { SettingLinkView } from './parts/SettingLinkView';

const ids = testIds.tradingSettingsScreen;

/**
 * As an observer it redraws when the observable state it reads from vm changes. Handlers such as
 * vm.onBackPress are passed on without a wrapper, so the view model has to keep them bound to
 * itself. While vm.isOCTLogging is true the progress shows in one place: the disclaimer sheet gets
 * isLoading, and SavingView stays away until that sheet is closed. SavingView is the last child,
 * so that it is drawn over the list.
 */
export const TradingSettingsView = observer(({ vm }: { vm: TradingSettingsViewModel }) => {
  const styles = useStyles();
  // Read on every render and not kept beside ids, so that a redraw picks up the strings the store
  // holds at that time.
  const { name, options } = useStores().localeStore.strings.tradingSettingsScreen;
  const [isAboutShown, setIsAboutShown] = useState(false);
  return (
    <Screen safeArea="top" style={styles.screen}>
      <SubHeader testID={ids.header.title} title={name} onBackButtonPress={vm.onBackPress} />
      <ScrollView contentContainerStyle={styles.content}>
        {vm.isOneClickTradingVisible && (
          <BaseSwitch
            testId={ids.options.oneClickTrading}
            title={options.oneTapTrading}
            value={vm.isOneClickTradingEnabled}
            onValueChange={vm.onOneClickTradingSwitch}
            style={styles.row}
          />
        )}
        <BaseSwitch
          testId={ids.options.darkMode}
          title={options.darkMode}
          value={vm.isDark}
          onValueChange={vm.onDarkModeSwitch}
          style={styles.row}
        />
        {vm.isContentOptimisedVisible && (
          <BaseSwitch
            testId={ids.options.optimisedContentSettings}
            title={options.optimisedContentSettings}
            value={vm.isContentOptimised}
            onValueChange={vm.handleOptimiseNews}
            style={styles.row}
          />
        )}
        {vm.isLanguageVisible && (
          <LanguageSettingView
            label={options.language.button}
            languageName={vm.languageName}
            onPress={vm.onChangeLanguagePress}
          />
        )}
        <SettingLinkView text={options.attributions} onPress={vm.onAttributionsPress} />
        <BiometricsToggleComponent style={styles.row} />
        <SettingLinkView text={options.about} onPress={() => setIsAboutShown(true)} />
      </ScrollView>
      {/* The second tap of two would change the setting that has come under the finger. */}
      <TouchShieldView />
      <OneTapTradingModalView
        bottomSheetIsVisible={vm.isDisclaimerModalShowing}
        onDismissModal={vm.closeDisclaimerModal}
        onSuccess={vm.onDisclaimerAccept}
        isLoading={vm.isOCTLogging}
      />
      <AboutModal isShowing={isAboutShown} closeModal={() => setIsAboutShown(false)} />
      {vm.isOCTLogging && !vm.isDisclaimerModalShowing && <SavingView testID={ids.loading} />}
    </Screen>
  );
});

/**
 * The bottom padding is the larger of two values, not their sum: if spacing[16] is 16, an inset of
 * 34 gives 34 and an inset of 0 gives 16. Screen is asked for the top safe area alone, so the list
 * has to clear the bottom edge by itself.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  screen: { backgroundColor: colors.surface.primary },
  content: {
    paddingTop: spacing[8],
    paddingHorizontal: spacing[20],
    paddingBottom: Math.max(spacing[16], safePaddings.paddingBottom),
  },
  row: { minHeight: spacing[56] },
}));
