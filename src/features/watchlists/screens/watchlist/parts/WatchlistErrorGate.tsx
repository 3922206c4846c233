/*
 * Decides whether the watchlists can be shown or a message has to take their place. The account's
 * status is asked first, and then the state of the lists. Either may yield the properties of a
 * message, with a button that leads to switching the account or to loading again. If neither does,
 * the children are drawn as they are.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentProps, PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { describeGateError } from '#/features/accounts/logic/describeGateError';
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

/**
 * The Record type demands an entry for each kind of account error, so a new kind does not compile
 * until it has a test id here.
 */
const ACCOUNT_TEST_IDS: Record<GateErrorType, string> = {
  [GateErrorType.RESTORING_SESSION]: watchlistDetailScreenTestIds.restoringSession,
  [GateErrorType.UNABLE_TO_LOAD]: watchlistDetailScreenTestIds.unableToLoadError,
  [GateErrorType.UNABLE_TO_FIND_ACTIVE_ACCOUNT]: watchlistDetailScreenTestIds.expiredAccountError,
};

type WatchlistErrorGateProps = PropsWithChildren<{ viewModel: ViewWatchlistViewModel }>;

/** Shows its children, unless the account or the lists cannot be had. Then it says so, and what can be done. */
export const WatchlistErrorGate = observer(({ viewModel, children }: WatchlistErrorGateProps) => {
  const stores = useStores();
  const { accountStatusViewModel, appNavigationStore, localeStore } = stores;
  const { watchlistScreenRedesign } = localeStore.strings;

  // Returns what the message view needs, or undefined when nothing is wrong. It runs while the
  // component draws, so what it reads from the view models is observed.
  const getMessage = (): Partial<ComponentProps<typeof BaseActionIconView>> | undefined => {
    // An account error goes before a list error, for without a usable account loading the lists
    // again would not be the thing to offer.
    const { gateErrorType } = accountStatusViewModel;
    if (gateErrorType) {
      // The order matters: onPress comes after the spread, so it replaces one that the description
      // might bring along.
      return {
        testID: ACCOUNT_TEST_IDS[gateErrorType],
        ...describeGateError(gateErrorType, stores),
        onPress: () => appNavigationStore.navigateToSwitchAccountModal('Home'),
      };
    }
    // Other states, such as loading or an empty list, are no matter for the gate. The children
    // have their own views for them.
    if (viewModel.content !== 'error') return undefined;
    return {
      testID: watchlistScreenTestIds.error,
      title: watchlistScreenRedesign.errorListView.message,
      buttonTitle: watchlistScreenRedesign.errorListView.button,
      onPress: viewModel.onRefresh,
    };
  };

  const message = getMessage();
  // The children and the message are different trees. When an error appears the lists are
  // unmounted, and what they held in local state is gone when they come back.
  if (!message) return children;
  return (
    <View accessibilityRole="alert" style={styles.room}>
      <BaseActionIconView Icon={<ListRetrievingErrorsDark width={64} />} {...message} />
    </View>
  );
});

const styles = StyleSheet.create({ room: { flex: 1, justifyContent: 'center', padding: spacing[32] } });
