/*
 * Decides between the portfolio and the reason it is blocked. A status that
 * isPortfolioBlockedStatus rejects, undefined for one, lets the children through untouched; any
 * other is turned into props by getBlockedStateProps and drawn below the header in a scroll view.
 */
import { observer } from 'mobx-react-lite';
import type { PropsWithChildren, ReactNode } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';
import {
  isPortfolioBlockedStatus,
  type PortfolioBlockedStatus,
} from '#/features/accounts/logic/portfolioBlockedStatus';
import { useScaSignUp } from '#/features/client-area/hooks/useScaSignUp';
import { logger } from '#/logging/logger';
import { useStores } from '#/root/useStores';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { gateTestIds } from './gateTestIds';
import { getBlockedStateProps } from './getBlockedStateProps';
import { PortfolioBlockedStateView } from './PortfolioBlockedStateView';

type PortfolioBlockedStatusComponentProps = PropsWithChildren<{
  status: PortfolioBlockedStatus | undefined;
  /**
   * Drawn only in a blocked state; the children have to bring their own.
   */
  header?: ReactNode;
  blockedStateStyle?: StyleProp<ViewStyle>;
}>;

/**
 * Lets the content fill the scroll view when it is short, so that the blocked state can centre
 * itself, and still scroll when it is taller.
 */
const grow = { flexGrow: 1 };

/** Its children, or the header and what keeps the account from having a portfolio. */
export const PortfolioBlockedStatusComponent = observer(
  ({ status, header, blockedStateStyle, children }: PortfolioBlockedStatusComponentProps) => {
    // The hooks stand before the early return because React needs the same hooks in the same order
    // on every render, while the status may change between renders.
    const { localeStore, portfolioGateViewModel } = useStores();
    const { dark } = useUIKitTheme();
    const signUp = useScaSignUp();
    if (!isPortfolioBlockedStatus(status)) return children;

    // The style is taken out of the rest so that blockedStateStyle can be laid over it.
    const { style, ...blockedState } = getBlockedStateProps({
      status,
      strings: localeStore.strings,
      portfolioGateViewModel,
      testIds: gateTestIds.errorView,
      isDark: dark,
      onLoginPress: portfolioGateViewModel.onLoginPress,
      // The view model hears of the press before the sign-up starts. A sign-up that rejects is
      // logged as a warning, so it neither surfaces as an unhandled rejection nor changes the
      // screen.
      onJoinPress: () => {
        portfolioGateViewModel.onSignUpPress();
        signUp({ acquisitionSource: 'zv-mobile-portfolio' }).catch((error) =>
          logger.warn('[PortfolioBlockedStatusComponent] The sign-up failed', error),
        );
      },
    });
    // Under a card and with large text the buttons lie beyond the edge of a small phone.
    return (
      <ScrollView testID={gateTestIds.errorWrapper} alwaysBounceVertical={false} contentContainerStyle={grow}>
        {header}
        <PortfolioBlockedStateView {...blockedState} style={[style, blockedStateStyle]} />
      </ScrollView>
    );
  },
);
