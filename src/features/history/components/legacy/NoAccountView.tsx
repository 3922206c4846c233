/*
 * Invites a user without a trading account to add one, in place of the older history. Texts and
 * test id are those of the portfolio overview, so changing them there changes this view as well;
 * the button opens the shared prompt for creating an account.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { usePromptCreateAccount } from '#/features/client-area/hooks/usePromptCreateAccount';
import { EmptyView } from '#/legacy-ui/components/screens/EmptyView';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';

/**
 * One picture for each brightness of the theme, chosen at every render below, so a change of theme
 * swaps it.
 */
const { PortfolioNotLoggedInErrorDark, PortfolioNotLoggedInErrorLight } = illustrationRegistry;

/** The way to a first account, where there is no history without one. */
export const NoAccountView = ({ containerStyle }: { containerStyle?: StyleProp<ViewStyle> }) => {
  const { theme } = useTheme();
  const { title, buttons } = useStrings().portfolioScreen.overview.noAccount;
  const { promptCreateAccount } = usePromptCreateAccount();
  return (
    <EmptyView
      testID="portfolioScreen.overview.noAccount.name"
      Image={theme.dark ? PortfolioNotLoggedInErrorDark : PortfolioNotLoggedInErrorLight}
      title={title}
      buttonText={buttons.addAccount}
      onPress={promptCreateAccount}
      containerStyle={containerStyle}
    />
  );
};
