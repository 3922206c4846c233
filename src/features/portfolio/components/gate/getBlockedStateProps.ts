/*
 * Maps a blocked status to the props of the view that explains it: a test id, a picture, a message
 * and the buttons that lead on. It is a plain function without hooks, so strings, theme and
 * handlers all come in as arguments. The handlers are only handed over here and run when a button
 * is pressed.
 */
import type { PortfolioBlockedStatus } from '#/features/accounts/logic/portfolioBlockedStatus';
import type { PortfolioGateViewModel } from '#/features/accounts/view-models/PortfolioGateViewModel';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import type { useStrings } from '#/localisation/useStrings';
import type { gateTestIds } from './gateTestIds';
import type { PortfolioBlockedStateViewProps } from './PortfolioBlockedStateView';

type BlockedState = {
  status: PortfolioBlockedStatus;
  strings: ReturnType<typeof useStrings>;
  /**
   * Only the handlers used below are asked for, so any object with these five will do. They are
   * passed on detached from it and therefore must not depend on being called as its methods.
   */
  portfolioGateViewModel: Pick<
    PortfolioGateViewModel,
    | 'onAddTradingAccount'
    | 'onCompleteApplication'
    | 'onDepositPress'
    | 'onOpenSCADemo'
    | 'onSwitchAccountPress'
  >;
  /**
   * Only the errorView branch of the gate's ids; the switch picks one id from it per status.
   */
  testIds: typeof gateTestIds.errorView;
  isDark: boolean;
  onJoinPress: () => void;
  onLoginPress: () => void;
};

const { NoPortfolio, SettingsErrorDarkImage, SettingsErrorLightImage } = illustrationRegistry;
/**
 * Without "as const" the variant would widen to string and lose its literal type.
 */
const OUTLINE = { variant: 'outline' } as const;

export const getBlockedStateProps = ({
  status,
  strings: { errorBoundary, portfolioScreen },
  portfolioGateViewModel: gate,
  testIds,
  isDark,
  onJoinPress,
  onLoginPress,
}: BlockedState): PortfolioBlockedStateViewProps => {
  const { contextualBanner, guestView, overview } = portfolioScreen;
  // Used by the two statuses that report a failure; the others show the NoPortfolio illustration,
  // which has no separate dark variant here.
  const imageSource = isDark ? SettingsErrorDarkImage : SettingsErrorLightImage;
  // Spread into the two pending statuses, which offer a deposit as the outlined second button
  // beside their own main action.
  const deposit = {
    secondaryButtonText: overview.account.card.buttons.deposit,
    onSecondaryButtonPress: gate.onDepositPress,
    secondaryButtonProps: OUTLINE,
  };
  // Each case returns a complete set of props, so nothing carries over from one status to another.
  switch (status) {
    // A passing state: with no button texts or handlers, the view shows just the picture and the
    // message.
    case 'restoring-session':
      return {
        testId: testIds.restoringSessionView,
        Icon: NoPortfolio,
        message: errorBoundary.restoringSession,
      };
    // No button here either, so this state offers the user no action of its own.
    case 'unable-to-load':
      return {
        testId: testIds.tradingAccountErrorView,
        imageSource,
        message: portfolioScreen.consolidatedFailedToLoad.title,
      };
    // The way on is to switch to another account, as the active one could not be found.
    case 'unable-to-find-active-account':
      return {
        testId: testIds.expiredTradingAccountErrorView,
        imageSource,
        message: errorBoundary.expiredAccount.message,
        buttonText: errorBoundary.expiredAccount.button,
        onButtonPress: gate.onSwitchAccountPress,
      };
    case 'pendingApplication':
      return {
        testId: testIds.pendingApplicationView,
        Icon: NoPortfolio,
        message: contextualBanner.pendingApplication.title,
        buttonText: contextualBanner.pendingApplication.button,
        onButtonPress: gate.onCompleteApplication,
        ...deposit,
      };
    case 'noTradingAccount':
      return {
        testId: testIds.noTradingAccountView,
        Icon: NoPortfolio,
        message: errorBoundary.noTradingAccount.message,
        buttonText: overview.noAccount.buttons.addAccount,
        onButtonPress: gate.onAddTradingAccount,
      };
    case 'pendingApproval':
      return {
        testId: testIds.pendingApprovalView,
        Icon: NoPortfolio,
        message: contextualBanner.pendingApproval.title,
        buttonText: contextualBanner.pendingApproval.button,
        onButtonPress: gate.onOpenSCADemo,
        ...deposit,
      };
    // The outline goes to the first button here, the login, so joining keeps the button's default
    // look. In the pending statuses it is the second button that is outlined.
    case 'unauthorized':
      return {
        testId: testIds.unauthorizedView,
        Icon: NoPortfolio,
        message: guestView.content,
        buttonText: guestView.buttons.login,
        onButtonPress: onLoginPress,
        buttonProps: OUTLINE,
        secondaryButtonText: guestView.buttons.joinNow,
        onSecondaryButtonPress: onJoinPress,
      };
    default:
      // "satisfies never" makes the type check fail when a status is added to the union without a
      // case. A value that slips past the types at run time throws while the gate renders.
      throw new Error(`Unhandled portfolio blocked status: ${status satisfies never}`);
  }
};
