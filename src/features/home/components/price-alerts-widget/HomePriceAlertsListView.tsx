/*
 * Draws a row for each instrument it is given and, if there are more, a link to the rest. It reads
 * nothing from the view model but its handlers; symbols and counts arrive as plain rows.
 */
import { StyleSheet, View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';
import type { HomePriceAlertsViewModel } from '../../view-models/HomePriceAlertsViewModel';
import { WidgetLinkView } from '../widget/WidgetLinkView';
import { HomePriceAlertsInstrumentRowView } from './HomePriceAlertsInstrumentRowView';
import { priceAlertsWidgetTestIds as testIds } from './priceAlertsWidgetTestIds';

type HomePriceAlertsListViewProps = {
  /**
   * Symbols serve as React keys, so each may occur only once.
   */
  rows: readonly { symbol: string; count: number }[];
  hasMoreItems: boolean;
  /**
   * Narrowed to three handlers, so this view cannot come to depend on observable state, which it
   * would not follow, not being an observer.
   */
  vm: Pick<HomePriceAlertsViewModel, 'onAddSymbolAlertPress' | 'onSymbolPress' | 'onViewMorePress'>;
};

export const HomePriceAlertsListView = ({ rows, hasMoreItems, vm }: HomePriceAlertsListViewProps) => {
  const { viewMore } = useStrings().priceAlerts.priceAlertWidget;
  return (
    <View testID={testIds.list} style={styles.list}>
      {rows.map(({ symbol, count }) => (
        <HomePriceAlertsInstrumentRowView
          key={symbol}
          symbol={symbol}
          count={count}
          onPress={() => vm.onSymbolPress(symbol)}
          onAddAlertPress={() => vm.onAddSymbolAlertPress(symbol)}
        />
      ))}
      {hasMoreItems && (
        <WidgetLinkView
          testID={testIds.viewMoreButton}
          text={viewMore}
          onPress={vm.onViewMorePress}
          style={styles.link}
        />
      )}
    </View>
  );
};

/**
 * Centres the link alone; the rows keep the full width.
 */
const styles = StyleSheet.create({ list: { gap: spacing[12] }, link: { alignSelf: 'center' } });
