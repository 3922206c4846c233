import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { describeGateError } from '#/features/accounts/logic/describeGateError';
import { GateErrorType } from '#/features/accounts/logic/portfolioBlockedStatus';
import { IllustratedMessageView } from '#/legacy-ui/components/screens/IllustratedMessageView';
import { useStores } from '#/root/useStores';
import { spacing } from '#/ui-kit/tokens/layout';

const TEST_IDS: Record<GateErrorType, string> = {
  [GateErrorType.RESTORING_SESSION]: 'home-screen-restoring-session',
  [GateErrorType.UNABLE_TO_LOAD]: 'home-screen-unable-to-load-trading-account',
  [GateErrorType.UNABLE_TO_FIND_ACTIVE_ACCOUNT]: 'home-screen-unable-to-find-active-trading-account',
};

/** Shows its children, unless the accounts cannot be had or the one in use has gone. */
export const HomeTradingAccountGate = observer(({ children }: PropsWithChildren) => {
  const stores = useStores();
  const error = stores.accountStatusViewModel.gateErrorType;
  if (!error) return children;
  return (
    <View accessibilityRole="alert" style={styles.room}>
      <IllustratedMessageView
        testID={TEST_IDS[error]}
        illustration="ListRetrievingErrors"
        {...describeGateError(error, stores)}
        onPress={() => stores.appNavigationStore.navigateToSwitchAccountModal('Home')}
      />
    </View>
  );
});

const styles = StyleSheet.create({ room: { flex: 1, justifyContent: 'center', padding: spacing[32] } });
