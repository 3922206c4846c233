/*
 * Builds the drawer menu of a signed-in user. Two flags from the parent and the loading state in
 * the stores decide which groups show: without trading accounts the profile, account and funding
 * groups drop out, and a prompt to add an account may stand in for them. The settings, feedback
 * and log-out rows are there in either case. The actions come from the shared drawer hook, apart
 * from switching accounts, which has its own.
 */
import { observer } from 'mobx-react-lite';
import { useSwitchAccountModal } from '#/features/client-area/hooks/useSwitchAccountModal';
import { menuURLTypes } from '#/features/client-area/logic/clientAreaPaths';
import { useStores } from '#/root/useStores';
import { useProfileDrawerModalHooks } from '../../../../hooks/useProfileDrawerModalHooks';
import { profileDrawerMenuTestIds as ids } from '../profileDrawerMenuTestIds';
import { AccountGroupView } from './AccountGroupView';
import { MenuGroupView } from './MenuGroupView';
import { MenuLinkView } from './MenuLinkView';
import { NextStepView } from './NextStepView';
import { SubmitIssueLink } from './SubmitIssueLink';

/**
 * Trading accounts unlock the whole account block, and live accounts add rows to it and the pro
 * application further down. A user with demo accounts only gets the upgrade prompt and the deposit
 * row, but no withdraw, transfer or history.
 */
type AuthMenuProps = { hasLiveAccounts: boolean; hasTradingAccounts: boolean };

export const AuthMenu = observer(({ hasLiveAccounts, hasTradingAccounts }: AuthMenuProps) => {
  const { localeStore, tradingAccountsStore, userProfileStore, authStore } = useStores();
  const { hasTempAccountOnly, hasSuccessfullyLoaded } = tradingAccountsStore;
  const { profileDrawerMenu, support } = localeStore.strings;
  const { complete, incomplete, noTradingAccount } = profileDrawerMenu.authenticated;
  // The rows take their texts from the complete set even for a user without live accounts. Only
  // the upgrade prompt uses the incomplete one.
  const texts = complete.buttons;
  // Serves both as the row's label and as the argument of onLinkPressed, which gets no link along
  // with it.
  const feedback = support.leaveFeedback.title;
  const menu = useProfileDrawerModalHooks();
  // Passed down to AccountGroupView, which adds the location when it calls it.
  const { onSwitchAccountPress } = useSwitchAccountModal();
  // Accounts that are still loading, or failed to, are not "no account". The unregistered have none to load.
  const hasNoAccount =
    !hasTradingAccounts &&
    (hasSuccessfullyLoaded || (authStore.isAuthorized && !userProfileStore.hasScaUser));
  // Follows the active account and not hasLiveAccounts: somebody with live accounts who is on a
  // demo one gets 'depositDemo'. The deposit also passes the active account's id, while withdraw
  // and transfer pass their type alone.
  const depositType = menu.isActiveAccountDemo ? 'depositDemo' : 'depositLive';

  // The add-account prompt and the account block exclude each other, but both can be absent. If
  // the accounts failed to load for a user with hasScaUser set, hasNoAccount is false and so is
  // hasTradingAccounts, and the menu starts with the rows below them.
  return (
    <>
      {hasNoAccount && (
        <MenuGroupView>
          <NextStepView
            message={noTradingAccount.message}
            buttonText={noTradingAccount.button}
            onPress={menu.onAddTradingAccount}
          />
        </MenuGroupView>
      )}
      {hasTradingAccounts && (
        <>
          <MenuGroupView>
            {hasLiveAccounts ? (
              <MenuLinkView
                testID={ids.viewProfile}
                text={texts.viewProfile}
                onPress={() => menu.onViewProfile('viewProfile')}
              />
            ) : (
              <NextStepView
                message={incomplete.incompleteMessage}
                buttonText={incomplete.buttons.upgradeToLive}
                onPress={() => menu.onUpgradeToLivePress('upgradeToLive')}
              />
            )}
          </MenuGroupView>
          <AccountGroupView
            hasTempAccountOnly={hasTempAccountOnly}
            switchAccountText={texts.switchAccount}
            onSwitchAccountPress={onSwitchAccountPress}
            onTradeAccountPress={menu.onTradeAccountPress}
          />
          <MenuGroupView>
            <MenuLinkView
              testID={ids.deposit}
              text={texts.deposit}
              onPress={() => menu.onFundPress(depositType, menu.activeAccountId)}
            />
            {hasLiveAccounts &&
              (['withdraw', 'transfer'] as const).map((type) => (
                <MenuLinkView
                  key={type}
                  testID={ids[type]}
                  text={texts[type]}
                  onPress={() => menu.onFundPress(type)}
                />
              ))}
            {hasLiveAccounts && !hasTempAccountOnly && (
              <MenuLinkView
                testID={ids.history}
                text={texts.history}
                onPress={() => menu.navigateToHistory({ openDrawerOnBack: true, location: 'Profile Drawer' })}
              />
            )}
          </MenuGroupView>
        </>
      )}
      {menu.showReferFriendLink && (
        <MenuGroupView>
          <MenuLinkView
            testID={ids.referFriend}
            text={texts.referFriend}
            onPress={() => menu.handleReferFriend(texts.referFriend, menuURLTypes.referFriend)}
          />
        </MenuGroupView>
      )}
      <MenuGroupView>
        <MenuLinkView testID={ids.settings} text={texts.settings} onPress={menu.onSettingsPress} />
      </MenuGroupView>
      <MenuGroupView>
        {hasLiveAccounts && (
          <MenuLinkView
            testID={ids.zelvarinPro}
            text={texts.applyForZelvarinPro}
            onPress={() => menu.onApplyProAccount('applyProAccount')}
          />
        )}
        <SubmitIssueLink />
        <MenuLinkView
          testID={ids.leaveFeedback}
          text={feedback}
          onPress={() => menu.onLinkPressed(feedback)}
        />
      </MenuGroupView>
      <MenuGroupView hasDivider={false}>
        <MenuLinkView testID={ids.logout} text={texts.logout} onPress={menu.handleLogout} />
      </MenuGroupView>
    </>
  );
});
