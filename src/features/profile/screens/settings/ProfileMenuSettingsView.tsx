/*
 * Lays out the settings screen: a header with a back button, a scrolling body with the preference
 * and security sections, and the dialogs those settings can open. One view model feeds all of it,
 * with nested view models for biometrics and the language picker. The sections and the dialogs do
 * not know each other; they meet only in that shared state.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, View } from 'react-native';
import { LanguagePickerBottomSheetView } from '#/features/language/components/LanguagePickerBottomSheetView';
import { OneTapTradingModalView } from '#/features/quick-trade/components/one-tap/OneTapTradingModalView';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { useStores } from '#/root/useStores';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { BiometricsModal } from '../../components/BiometricsModal';
import type { ProfileMenuSettingsViewModel } from '../../view-models/ProfileMenuSettingsViewModel';
import { PreferencesSectionView } from './parts/PreferencesSectionView';
import { SecuritySectionView } from './parts/SecuritySectionView';
import { profileMenuSettingsScreenTestIds as ids } from './profileMenuSettingsScreenTestIds';

/**
 * Kept outside the component, so the header gets the same object on each render.
 */
const BACK_ICON = { strokeWidth: 1.5 };

/**
 * The dialogs are siblings of the ScrollView, not its children, so they neither scroll with the
 * settings nor add to the gaps between sections. They stay mounted, and their visibility is
 * steered by the view model. For one-tap trading, dismissing and confirming go to separate
 * handlers.
 */
export const ProfileMenuSettingsView = observer(({ vm }: { vm: ProfileMenuSettingsViewModel }) => {
  const styles = useStyles();
  const { common, tradingSettingsScreen } = useStores().localeStore.strings;
  const { biometricsVM } = vm;
  return (
    <View testID={ids.screen} style={styles.screen}>
      <SubHeader
        testID={`${ids.screen}.header`}
        title={tradingSettingsScreen.name}
        backButtonType="arrow"
        backButtonTestID={ids.backButton}
        backButtonAccessibilityLabel={common.accessibility.goBack}
        backButtonIconProps={BACK_ICON}
        onBackButtonPress={vm.onBackPress}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <PreferencesSectionView vm={vm} />
        <SecuritySectionView vm={vm} />
      </ScrollView>
      {/* The second tap of two would change the setting that has come under the finger. */}
      <TouchShieldView />
      <OneTapTradingModalView
        bottomSheetIsVisible={vm.isOneTapTradingModalVisible}
        onDismissModal={vm.onOneTapTradingModalDismiss}
        onSuccess={vm.onOneTapTradingModalConfirm}
        isLoading={vm.isOneTapTradingLoading}
      />
      <BiometricsModal
        testID={ids.security.actions.biometricsModal}
        isShowing={biometricsVM.showBiometricsModal}
        closeModal={biometricsVM.onCloseBiometricsModal}
      />
      <LanguagePickerBottomSheetView testID={ids.screen} vm={vm.languagePickerVM} />
    </View>
  );
});

/**
 * The top inset pads the whole screen, so the header clears it, while the bottom inset pads only
 * the scrolled content, which can thus run to the lower edge. There the larger value wins and the
 * two are not added: if spacing[16] is 16, an inset of 34 gives 34 and an inset of 0 gives 16.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
  content: {
    gap: spacing[24],
    paddingTop: spacing[8],
    paddingHorizontal: spacing[16],
    paddingBottom: Math.max(spacing[16], safePaddings.paddingBottom),
  },
}));
