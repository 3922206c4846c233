import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { GateErrorType } from '#/features/accounts/logic/portfolioBlockedStatus';
import { IllustratedMessageView } from '#/legacy-ui/components/screens/IllustratedMessageView';
import { useStores } from '#/root/useStores';
import { spacing } from '#/ui-kit/tokens/layout';

/** Shows its children, unless the accounts cannot be had or the one in use has gone. */
export const HomeTradingAccountGate = observer(({ children }: PropsWithChildren) => {
  const { accountStatusViewModel, appNavigationStore, localeStore } = useStores();
  const { errorBoundary, portfolioScreen } = localeStore.strings;
  const error = accountStatusViewModel.gateErrorType;
  if (!error) return children;
  const { accountTitle, content1, content2 } = portfolioScreen.failedToLoad;
  return (
    <View accessibilityRole="alert" style={styles.room}>
      {error === GateErrorType.UNABLE_TO_LOAD ? (
        <IllustratedMessageView
          testID="home-screen-unable-to-load-trading-account"
          illustration="ListRetrievingErrors"
          title={accountTitle}
          subtitle={`${content1}\n${content2}`}
        />
      ) : (
        <IllustratedMessageView
          testID="home-screen-unable-to-find-active-trading-account"
          illustration="ListRetrievingErrors"
          title={errorBoundary.expiredAccount.message}
          buttonTitle={errorBoundary.expiredAccount.button}
          onPress={() => appNavigationStore.navigateToSwitchAccountModal('Home')}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ room: { flex: 1, justifyContent: 'center', padding: spacing[32] } });
