/*
 * Turns the user and the active account into the context that the flag service judges by. Without
 * a user the answer is whatever `onGuest` gives, even if an account is present. With one it is the
 * user's context, alone or paired with the account's in a multi context.
 */
import type { FeatureFlagAccount, FeatureFlagContext } from './FeatureFlagRepository';
import type { FlagContext } from './FlagConnection';
import { isZelvarinStaffEmail } from './isZelvarinStaffEmail';

type ContextOptions = { onGuest: () => FlagContext; userExtraAttributes?: FlagContext };

/**
 * Names each field it passes on, so anything else an account record holds is left out.
 */
const toTradingAccountLdAttributes = ({
  licence,
  accountType,
  groupCode,
  isDemo,
  platformType,
}: FeatureFlagAccount) => ({ licence, accountType, groupCode, isDemo, platformType });

/** What the flag service may judge by. The address of the user stays here. */
const buildLaunchDarklyContext = (
  { user, activeAccount }: FeatureFlagContext,
  { onGuest, userExtraAttributes }: ContextOptions,
): FlagContext => {
  if (!user) return onGuest();
  const userContext = {
    kind: 'user',
    key: String(user.id),
    country: user.country,
    licence: user.licence,
    status: user.status,
    tradingLevel: user.tradingLevel,
    isZelvarinPro: user.isZelvarinPro,
    isZelvarinStaffEmail: isZelvarinStaffEmail(user.email),
    ...userExtraAttributes,
  };
  if (!activeAccount) return userContext;
  return {
    kind: 'multi',
    user: userContext,
    tradingAccount: {
      kind: 'tradingAccount',
      key: String(activeAccount.id),
      ...toTradingAccountLdAttributes(activeAccount),
    },
  };
};

export const buildMobileLaunchDarklyContext = (
  context: FeatureFlagContext,
  custom: FlagContext,
): FlagContext =>
  buildLaunchDarklyContext(context, {
    // Guests all share one key, so only `custom` can tell them apart.
    onGuest: () => ({ kind: 'guest', key: 'guest', custom }),
    userExtraAttributes: { custom },
  });
