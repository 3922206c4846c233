import { observer } from 'mobx-react-lite';
import type { ComponentProps, PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { GateErrorType } from '#/features/accounts/logic/portfolioBlockedStatus';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { ListRetrievingErrorsDark } from '#/legacy-ui/illustrations/ListRetrievingErrorsDark';
import { useStores } from '#/root/useStores';
import { spacing } from '#/ui-kit/tokens/layout';
import {
  watchlistDetailScreenTestIds,
  watchlistScreenTestIds,
} from '../../../components/watchlistScreenTestIds';
import type { ViewWatchlistViewModel } from '../../../view-models/ViewWatchlistViewModel';

type WatchlistErrorGateProps = PropsWithChildren<{ viewModel: ViewWatchlistViewModel }>;

/** Shows its children, unless the account or the lists cannot be had. Then it says so, and what can be done. */
export const WatchlistErrorGate = observer(({ viewModel, children }: WatchlistErrorGateProps) => {
  const { accountStatusViewModel, appNavigationStore, localeStore } = useStores();
  const { errorBoundary, portfolioScreen, watchlistScreenRedesign } = localeStore.strings;

  const getMessage = (): Partial<ComponentProps<typeof BaseActionIconView>> | undefined => {
    switch (accountStatusViewModel.gateErrorType) {
      case GateErrorType.UNABLE_TO_LOAD: {
        const { accountTitle, content1, content2 } = portfolioScreen.failedToLoad;
        return {
          testID: watchlistDetailScreenTestIds.unableToLoadError,
          title: accountTitle,
          subtitle: `${content1}\n${content2}`,
        };
      }
      case GateErrorType.UNABLE_TO_FIND_ACTIVE_ACCOUNT:
        return {
          testID: watchlistDetailScreenTestIds.expiredAccountError,
          title: errorBoundary.expiredAccount.message,
          buttonTitle: errorBoundary.expiredAccount.button,
          onPress: () => appNavigationStore.navigateToSwitchAccountModal('Home'),
        };
    }
    if (viewModel.content !== 'error') return undefined;
    return {
      testID: watchlistScreenTestIds.error,
      title: watchlistScreenRedesign.errorListView.message,
      buttonTitle: watchlistScreenRedesign.errorListView.button,
      onPress: viewModel.onRefresh,
    };
  };

  const message = getMessage();
  if (!message) return children;
  return (
    <View accessibilityRole="alert" style={styles.room}>
      <BaseActionIconView Icon={<ListRetrievingErrorsDark width={64} />} {...message} />
    </View>
  );
});

const styles = StyleSheet.create({ room: { flex: 1, justifyContent: 'center', padding: spacing[32] } });
