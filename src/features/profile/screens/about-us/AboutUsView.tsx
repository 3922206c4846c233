/*
 * Draws the about page: a header above a scrolling list with a group of legal pages and a group of
 * social networks. The rows come from two small tables, and the `name` of an entry serves as React
 * key and also picks its text and test id, so a new entry needs that name in all of them. Presses
 * go to the view model, while the texts are read from the stores.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, View } from 'react-native';
import { useTapGuard } from '#/legacy-ui/components/modals/useTapGuard';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { useStores } from '#/root/useStores';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { MenuActionGroupView } from '../../components/MenuActionGroupView';
import { MenuActionRowView } from '../../components/MenuActionRowView';
import {
  ZELVARIN_FACEBOOK_LINKS,
  ZELVARIN_LINKEDIN_LINKS,
  ZELVARIN_TWITTER_LINKS,
  ZELVARIN_YOUTUBE_LINKS,
} from '../../logic/socialLinks';
import type { AboutUsScreenViewModel } from '../../view-models/AboutUsScreenViewModel';
import { aboutUsScreenTestIds as ids } from './aboutUsScreenTestIds';

/**
 * Stands outside the component, so the header gets the same object on each render.
 */
const BACK_ICON = { strokeWidth: 1.5 };

/**
 * The order here is the order of the rows. `linkText` goes to the view model with a press and is
 * not what the user reads, which is `followUs[name]`. The links are fixed when the module loads,
 * and a network without an address has undefined here.
 */
const NETWORKS = [
  { name: 'youtube', icon: 'YouTube', linkText: 'YouTube', link: ZELVARIN_YOUTUBE_LINKS },
  { name: 'twitter', icon: 'Twitter', linkText: 'X (Twitter)', link: ZELVARIN_TWITTER_LINKS },
  { name: 'facebook', icon: 'Facebook', linkText: 'Facebook', link: ZELVARIN_FACEBOOK_LINKS },
  { name: 'linkedin', icon: 'LinkedIn', linkText: 'LinkedIn', link: ZELVARIN_LINKEDIN_LINKS },
] as const;

export const AboutUsView = observer(({ vm }: { vm: AboutUsScreenViewModel }) => {
  const styles = useStyles();
  const { common, profileMenuScreen } = useStores().localeStore.strings;
  const { followUs, legal, title } = profileMenuScreen.aboutUsScreen;
  // Each press opens a window of its own.
  const guardTap = useTapGuard(true);
  // The handlers are passed on without their object, so they have to work when called without `vm`
  // as their `this`.
  const pages = [
    { name: 'privacyPolicy', open: vm.onPrivacyPolicyPress },
    { name: 'legalDocuments', open: vm.onLegalDocumentsPress },
    { name: 'platformTermsOfUse', open: vm.onPlatformTermsOfUsePress },
    { name: 'openSourceLicenses', open: vm.onOpenSourceLicensesPress },
  ] as const;
  // The group of networks is drawn only if at least one has a link, so its title never stands over
  // an empty card. With an address for YouTube alone, the group has one row.
  return (
    <View testID={ids.screen} style={styles.screen}>
      <SubHeader
        testID={`${ids.screen}.header`}
        title={title}
        backButtonType="arrow"
        backButtonAccessibilityLabel={common.accessibility.goBack}
        backButtonIconProps={BACK_ICON}
        onBackButtonPress={vm.onBackPress}
        titleContainerStyle={styles.title}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <MenuActionGroupView title={legal.title}>
          {pages.map(({ name, open }) => (
            <MenuActionRowView key={name} testID={ids.legal[name]} label={legal[name]} onPress={open} />
          ))}
        </MenuActionGroupView>
        {NETWORKS.some(({ link }) => link) && (
          <MenuActionGroupView title={followUs.title}>
            {NETWORKS.map(
              ({ name, icon, linkText, link }) =>
                link && (
                  <MenuActionRowView
                    key={name}
                    testID={ids.followUs[name]}
                    label={followUs[name]}
                    leftIcon={icon}
                    onPress={() => guardTap(() => vm.onSocialPress(linkText, link))}
                  />
                ),
            )}
          </MenuActionGroupView>
        )}
      </ScrollView>
    </View>
  );
});

/**
 * `start` and `end` follow the layout direction, so the title keeps its wider gap on the side
 * where a line begins. The bottom padding is the larger of the two values: with a spacing of 16, a
 * safe padding of 34 gives 34, and one of 0 gives 16.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
  title: { start: spacing[48], end: spacing[16], justifyContent: 'flex-start' },
  content: {
    gap: spacing[12],
    paddingTop: spacing[8],
    paddingHorizontal: spacing[16],
    paddingBottom: Math.max(spacing[16], safePaddings.paddingBottom),
  },
}));
