/*
 * Stands between a screen and its content and picks one of four views by the model's content
 * state. Success gives the children, loading a skeleton, and the other two a message with one
 * button. An error offers to refresh the markets, while an unavailable instrument leads to the
 * discover tab, since here a refresh is not what is offered.
 */
import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { ListRetrievingErrorsDark } from '#/legacy-ui/illustrations/ListRetrievingErrorsDark';
import { useStores } from '#/root/useStores';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { CHART_HEIGHT } from '../../components/chartHeight';
import type { InstrumentScreenViewModel } from '../../view-models/InstrumentScreenViewModel';
import { instrumentScreenTestIds as testIds } from './instrumentScreenTestIds';

/** Shows its children once the account's list has the instrument, and until then why it has not. */
export const InstrumentGate = observer(
  ({ model, children }: PropsWithChildren<{ model: InstrumentScreenViewModel }>) => {
    const { appNavigationStore, localeStore, marketsStore } = useStores();
    const { common, symbolUnavailableAccountSheet: unavailable, tradingSDKErrors } = localeStore.strings;
    const { contentState } = model;
    // The children are mounted at success and not before, and they are unmounted if the state
    // leaves it, so what they keep in their own state is lost then.
    if (contentState === 'success') return children;
    if (contentState === 'loading') {
      // The large block is as high as the chart may be at most, so the page moves little when the
      // content comes.
      return (
        <View
          testID={testIds.loading}
          accessibilityRole="progressbar"
          accessibilityLabel={common.loading}
          style={styles.loading}
        >
          <SkeletonView width={160} height={24} style={styles.block} />
          <SkeletonView width="100%" height={CHART_HEIGHT} style={styles.block} />
        </View>
      );
    }
    // Whatever is not an error at this point counts as unavailable, so a new content state would
    // show that message unless it is handled above. Both objects have the same keys and are spread
    // into one view.
    const message =
      contentState === 'error'
        ? {
            testID: testIds.error,
            subtitle: tradingSDKErrors.accountSymbolsError,
            buttonTitle: common.buttons.refresh,
            onPress: marketsStore.onRefresh,
          }
        : {
            testID: testIds.unavailable,
            subtitle: unavailable.default.title,
            buttonTitle: unavailable.primaryButton,
            onPress: appNavigationStore.resetToDiscoverTab,
          };
    return (
      <View accessibilityRole="alert" style={styles.message}>
        <BaseActionIconView Icon={<ListRetrievingErrorsDark width={64} />} {...message} />
      </View>
    );
  },
);

const styles = StyleSheet.create({
  loading: { gap: spacing[16], paddingHorizontal: spacing[16], paddingTop: spacing[8] },
  block: { borderRadius: radius.sm },
  message: { flex: 1, justifyContent: 'center', padding: spacing[32] },
});
