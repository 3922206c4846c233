/*
 * Shows the alerts of one instrument under a row of tabs. One view model, made from the symbol and
 * the starting tab, is shared by the tabs, the list and the removal dialogs, so a change of tab or
 * a removal reaches them all through it. Below the tabs stands one of three things: a skeleton
 * during the first load, the list with its remove button, or the state view when the current tab
 * has no alerts.
 */
import { FlashList, type ListRenderItem } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { View } from 'react-native';
import { SkeletonListView } from '#/legacy-ui/components/sections/SkeletonListView';
import { useStrings } from '#/localisation/useStrings';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { recycledRows } from '#/platform/scrolling/recycledRows';
import { WhileLaidOut } from '#/platform/scrolling/WhileLaidOut';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { spacing } from '#/ui-kit/tokens/layout';
import { PriceAlertRow } from '../../components/list/PriceAlertRow';
import { PriceAlertsStateView } from '../../components/list/PriceAlertsStateView';
import { PriceAlertTabsView } from '../../components/list/PriceAlertTabsView';
import { priceAlertTestIds } from '../../components/list/priceAlertTestIds';
import { RemovePriceAlertsDialogs } from '../../components/list/RemovePriceAlertsDialogs';
import { usePriceAlertsViewModel } from '../../components/list/usePriceAlertsViewModel';
import type { PriceAlertTab } from '../../logic/PriceAlertTab';
import type { PriceAlertListItem } from '../../logic/priceAlertItems';
import type { PriceAlertsViewModel } from '../../view-models/PriceAlertsViewModel';

type SymbolPriceAlertComponentProps = {
  symbol: string;
  initialTab?: PriceAlertTab;
  /** The screen lies over the tabs, not in one. */
  isModal?: boolean;
};

const testIds = priceAlertTestIds.priceAlertWidget;
/**
 * The list needs text keys. The id stays with its alert when others are removed, which an index
 * would not.
 */
const keyExtractor = ({ id }: PriceAlertListItem) => String(id);

const Alerts = observer(({ model, isModal }: { model: PriceAlertsViewModel; isModal: boolean }) => {
  const { removeAll } = useStrings().priceAlerts.priceAlertWidget;
  const { accountSummaryBarLayoutViewModel } = useStores();
  // Outside a modal the height of the account summary bar is added below the button, so that the
  // bar does not cover it. A height of 60 gives a lower padding of spacing[16] + 60, a modal just
  // spacing[16].
  const coveredHeight = isModal ? 0 : accountSummaryBarLayoutViewModel.height;
  const { currentTabAlerts } = model;
  const isSingle = currentTabAlerts.length === 1;
  // The rows are drawn by the list and not in this observer's own render, so `isSingle` is worked
  // out here and handed on. The function changes only with the model or when the list becomes or
  // stops being a single alert; a new one at each render would make the list redraw its rows.
  const renderItem = useCallback<ListRenderItem<PriceAlertListItem>>(
    ({ item }) => <PriceAlertRow priceAlert={item} model={model} hideSeparator={isSingle} />,
    [model, isSingle],
  );
  return (
    <>
      <WhileLaidOut>
        <FlashList
          {...keyboardScrolling}
          {...recycledRows}
          testID={testIds.contentContainer}
          data={currentTabAlerts}
          renderItem={renderItem}
          keyExtractor={keyExtractor}
          contentContainerStyle={styles.list}
        />
      </WhileLaidOut>
      <View style={[styles.footer, { paddingBottom: spacing[16] + coveredHeight }]}>
        <ButtonView
          testID={testIds.removeAllButton}
          variant="tonal"
          size="lg"
          isFullWidth
          text={removeAll}
          onPress={model.onRemoveAllPress}
        />
      </View>
    </>
  );
});

export const SymbolPriceAlertComponent = observer(
  ({ symbol, initialTab, isModal = false }: SymbolPriceAlertComponentProps) => {
    const model = usePriceAlertsViewModel(symbol, initialTab);
    const renderList = () => {
      // Asked first, since the tab may still be empty during the first load and the state view
      // would then appear too early.
      if (model.isInitialLoading) {
        return (
          <View testID={testIds.loadingContainer} style={styles.skeleton}>
            <SkeletonListView count={3} keyPrefix="priceAlertsSkeleton" height={32} />
          </View>
        );
      }
      if (model.currentTabAlerts.length > 0) return <Alerts model={model} isModal={isModal} />;
      return <PriceAlertsStateView model={model} onCreatePriceAlertPress={model.onCreatePriceAlertPress} />;
    };
    // The dialogs stand outside `renderList`, so they stay mounted when a removal empties the tab
    // and the list gives way to the state view.
    return (
      <>
        <PriceAlertTabsView model={model} />
        {renderList()}
        <RemovePriceAlertsDialogs dialogViewModel={model.dialogViewModel} />
      </>
    );
  },
);

const styles = {
  skeleton: { gap: spacing[12], padding: spacing[16] },
  list: { paddingHorizontal: spacing[16] },
  footer: { padding: spacing[16] },
};
