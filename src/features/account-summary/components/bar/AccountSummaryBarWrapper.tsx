import { useNavigationState, useRoute } from '@react-navigation/native';
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStores } from '#/root/useStores';
import { testIds } from '#/test-ids/testIds';
import { FailureBoundary } from '#/ui-kit/components/failures/FailureBoundary';
import { useIsAccountSummaryBarActive } from '../../hooks/useIsAccountSummaryBarActive';
import { AccountSummaryBar } from './AccountSummaryBar';

/** Lays the bar over the bottom edge of a main tab. */
export const AccountSummaryBarWrapper = ({ children }: PropsWithChildren) => {
  const { accountSummaryBarLayoutViewModel } = useStores();
  const { key } = useRoute();
  // A tab in the background would follow the figures for nobody, and report a height that does not count.
  const isChosenTab = useNavigationState(({ index, routes }) => routes[index]?.key === key);
  const isActive = useIsAccountSummaryBarActive();
  return (
    <>
      {children}
      {isChosenTab && (
        <View
          testID={testIds.bottomNavigation.accountSummaryBarWrapper}
          style={styles.layer}
          onLayout={({ nativeEvent }) => accountSummaryBarLayoutViewModel.onLayout(nativeEvent.layout.height)}
        >
          {isActive && (
            <FailureBoundary>
              <AccountSummaryBar />
            </FailureBoundary>
          )}
        </View>
      )}
    </>
  );
};

const styles = StyleSheet.create({ layer: { position: 'absolute', bottom: 0, start: 0, end: 0 } });
