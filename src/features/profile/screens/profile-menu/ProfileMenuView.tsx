/*
 * Lays out the profile menu: a header with a back button, a scrolling list of sections and, after
 * the list, two funding footers and the log-out dialog. The menu's own view model chooses between
 * guest and account content, while the other two tell whether a footer is to be reckoned with. The
 * footer's measured height flows back into the scroll view as padding, so that the last rows can
 * be scrolled clear of it.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, View } from 'react-native';
import { LogOutDialogComponent } from '#/features/registration/components/LogOutDialogComponent';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { useStores } from '#/root/useStores';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { MenuActionGroupView } from '../../components/MenuActionGroupView';
import { MenuActionRowView } from '../../components/MenuActionRowView';
import type { ProfileMenuDemoTopUpViewModel } from '../../view-models/ProfileMenuDemoTopUpViewModel';
import type { ProfileMenuFundingViewModel } from '../../view-models/ProfileMenuFundingViewModel';
import type { ProfileMenuScreenViewModel } from '../../view-models/ProfileMenuScreenViewModel';
import { ProfileMenuAccountSectionView } from './parts/ProfileMenuAccountSectionView';
import { ProfileMenuDebugMenuToggleComponent } from './parts/ProfileMenuDebugMenuToggleComponent';
import { ProfileMenuDemoTopUpCtaComponent } from './parts/ProfileMenuDemoTopUpCtaComponent';
import { ProfileMenuDepositCtaComponent } from './parts/ProfileMenuDepositCtaComponent';
import { ProfileMenuGuestSectionComponent } from './parts/ProfileMenuGuestSectionComponent';
import { ProfileMenuHeaderComponent } from './parts/ProfileMenuHeaderComponent';
import { ProfileMenuInsightsSectionComponent } from './parts/ProfileMenuInsightsSectionComponent';
import { ProfileMenuReferralSectionView } from './parts/ProfileMenuReferralSectionView';
import { ProfileMenuSupportSectionComponent } from './parts/ProfileMenuSupportSectionComponent';
import { profileMenuScreenTestIds as ids } from './profileMenuScreenTestIds';

/**
 * Kept outside the component, so that the header gets the same object on each render.
 */
const BACK_ICON = { strokeWidth: 1.5 };
/**
 * Space between the last row and the footer, added to the measured height: a footer 80 high gives
 * the list a bottom padding of 96.
 */
const FOOTER_GAP = 16;

type ProfileMenuViewProps = {
  /**
   * Also carries the view models of the account section, the referral section and the log-out
   * dialog.
   */
  vm: ProfileMenuScreenViewModel;
  /**
   * Shared by the account section and the deposit footer, so both work from the same state.
   */
  fundingVm: ProfileMenuFundingViewModel;
  demoTopUpVm: ProfileMenuDemoTopUpViewModel;
};

export const ProfileMenuView = observer(({ vm, fundingVm, demoTopUpVm }: ProfileMenuViewProps) => {
  const styles = useStyles();
  // Both footers report to this one callback, so there is a single height for whichever of them is
  // on show.
  const [footerHeight, onFooterLayout] = useMeasuredHeight();
  // The measured height counts only while this is true. Otherwise the scroll padding is 0 and the
  // list keeps the bottom padding from its styles, whatever was measured before. It has to agree
  // with when the two footer components really draw something, or the list leaves a gap or hides
  // its last rows.
  const hasFooter = fundingVm.isLiveAccount || demoTopUpVm.canShowFooterCta;
  const { common, profileMenuScreen: texts } = useStores().localeStore.strings;
  // A guest gets the guest section in place of the account section, and no log-out row. The
  // referral, insights, support and about-us parts are rendered for both kinds of user.
  return (
    <View testID={ids.screen} style={styles.screen}>
      <SubHeader
        testID={`${ids.screen}.header`}
        title=""
        backButtonType="arrow"
        backButtonTestID={ids.backButton}
        backButtonAccessibilityLabel={common.accessibility.goBack}
        backButtonIconProps={BACK_ICON}
        onBackButtonPress={vm.onBackPress}
      />
      <ScrollView
        // The keyboard brings no row into sight beneath the footer.
        style={{ scrollPaddingBottom: hasFooter ? footerHeight : 0 } as object}
        contentContainerStyle={[styles.content, hasFooter && { paddingBottom: footerHeight + FOOTER_GAP }]}
      >
        <ProfileMenuHeaderComponent />
        <View style={[styles.sections, vm.isOpening && styles.locked]}>
          {vm.isGuest ? (
            <ProfileMenuGuestSectionComponent />
          ) : (
            <ProfileMenuAccountSectionView vm={vm.accountVm} fundingVm={fundingVm} />
          )}
          <ProfileMenuReferralSectionView vm={vm.referralVm} />
          <ProfileMenuInsightsSectionComponent />
          <ProfileMenuSupportSectionComponent />
          <MenuActionGroupView>
            <MenuActionRowView
              testID={ids.aboutUs}
              label={texts.aboutUs}
              leftIcon="AboutUs"
              onPress={vm.onAboutUsPress}
            />
          </MenuActionGroupView>
          {!vm.isGuest && (
            <MenuActionGroupView>
              <MenuActionRowView
                testID={ids.logOut}
                label={texts.logOut}
                leftIcon="LogOut"
                mirrorLeftIconForRTL
                onPress={vm.onLogOutPress}
              />
            </MenuActionGroupView>
          )}
          <ProfileMenuDebugMenuToggleComponent />
          <TextView
            testID={ids.version}
            preset="Label/XS"
            color="disabled"
            align="center"
            style={styles.version}
          >
            {vm.versionLabel}
          </TextView>
        </View>
      </ScrollView>
      <ProfileMenuDepositCtaComponent fundingVm={fundingVm} onLayout={onFooterLayout} />
      <ProfileMenuDemoTopUpCtaComponent vm={demoTopUpVm} onLayout={onFooterLayout} />
      <LogOutDialogComponent vm={vm.logOutDialogVm} />
    </View>
  );
});

/**
 * The content's bottom padding is the larger of the token and the safe area: if the token is 16,
 * an inset of 34 gives 34 and an inset of 0 gives 16. With a footer, the inline padding comes
 * later in the style array and replaces this value. The locked style stops touches on the sections
 * while vm.isOpening is true; the back button and the footers lie outside it and still respond.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
  content: {
    gap: spacing[24],
    paddingTop: spacing[8],
    paddingHorizontal: spacing[16],
    paddingBottom: Math.max(spacing[16], safePaddings.paddingBottom),
  },
  sections: { gap: spacing[12] },
  locked: { pointerEvents: 'none' },
  version: { marginTop: spacing[8] },
}));
