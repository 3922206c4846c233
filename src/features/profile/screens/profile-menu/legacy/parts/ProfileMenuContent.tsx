/*
 * Puts together the scrolling part of the drawer: the menu for a signed-in user or a guest, then
 * the legal and social links, which are rendered for both.
 */
import { ScrollView } from 'react-native';
import { spacing } from '#/ui-kit/tokens/layout';
import { profileDrawerMenuTestIds as ids } from '../profileDrawerMenuTestIds';
import { AuthMenu } from './AuthMenu';
import { GuestMenu } from './GuestMenu';
import { LegalLinks } from './LegalLinks';
import { SocialLinksView } from './SocialLinksView';

type ProfileMenuContentProps = { isLoggedIn: boolean; hasLiveAccounts: boolean; hasTradingAccounts: boolean };

const content = { paddingHorizontal: spacing[20], paddingBottom: spacing[24] };

/**
 * The two account flags travel on to AuthMenu as they are, since GuestMenu has no use for them.
 */
export const ProfileMenuContent = ({ isLoggedIn, ...accounts }: ProfileMenuContentProps) => (
  <ScrollView testID={ids.scrollView} showsVerticalScrollIndicator={false} contentContainerStyle={content}>
    {isLoggedIn ? <AuthMenu {...accounts} /> : <GuestMenu />}
    <LegalLinks hasAccountClosure={isLoggedIn} />
    <SocialLinksView />
  </ScrollView>
);
