/*
 * Draws one instrument's card: a header, an accordion with the alerts under it, and a button below
 * that opens and closes it. Whether the card is open is kept in the center by symbol, not in the
 * card: the button calls the center's toggle, and the card reads the answer back while it renders.
 * One market view model is made here and shared by the header and the list.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseAccordion } from '#/legacy-ui/components/sections/BaseAccordion';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { PriceAlertListView } from '../../components/list/PriceAlertListView';
import { priceAlertTestIds } from '../../components/list/priceAlertTestIds';
import { RemoveAllButtonView } from '../../components/list/RemoveAllButtonView';
import type { PriceAlertCenterViewModel } from '../../view-models/PriceAlertCenterViewModel';
import { SymbolMarketViewModel } from '../../view-models/SymbolMarketViewModel';
import { MoreLessButtonComponent } from './MoreLessButtonComponent';
import { SymbolPriceAlertHeaderView } from './SymbolPriceAlertHeaderView';

type SymbolPriceAlertsCardComponentProps = { symbol: string; center: PriceAlertCenterViewModel };

/**
 * In milliseconds.
 */
const OPENING_MS = 250;

/** One instrument with its alerts, which show once the card is opened. */
export const SymbolPriceAlertsCardComponent = observer(
  ({ symbol, center }: SymbolPriceAlertsCardComponentProps) => {
    const styles = useStyles();
    const stores = useStores();
    const { dialogViewModel, selectedTab } = center;
    // The list names everything the factory uses, so a card given another symbol or dialog does
    // not go on with a model made for the old one.
    const model = useViewModel(
      () => new SymbolMarketViewModel(stores, { symbol, dialogViewModel }),
      [stores, symbol, dialogViewModel],
    );
    // The length of this list also feeds the button's count and decides on the button that removes
    // all, which needs at least two alerts. The comparison gives false for none or one, which
    // React draws as nothing, whereas a bare length of 0 would be drawn as text.
    const alerts = center.formattedAlertsForSymbol(symbol);
    const isExpanded = center.isExpanded(symbol);
    return (
      <View testID={priceAlertTestIds.center.card} style={styles.card}>
        <BaseAccordion
          isOpen={isExpanded}
          duration={OPENING_MS}
          headerContainerStyle={styles.content}
          contentContainerStyle={styles.content}
          header={<SymbolPriceAlertHeaderView vm={model} title={symbol} />}
          body={
            <>
              <PriceAlertListView alerts={alerts} model={model} />
              {alerts.length > 1 && (
                <RemoveAllButtonView onPress={() => model.onDeleteAllPriceAlertPress(selectedTab)} />
              )}
            </>
          }
        />
        <MoreLessButtonComponent
          count={alerts.length}
          isExpanded={isExpanded}
          onPress={() => center.onToggle(symbol)}
        />
      </View>
    );
  },
);

/**
 * The side padding goes to the accordion's header and body alike, which keeps their contents in
 * line.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  card: {
    paddingTop: spacing[16],
    borderRadius: radius.md,
    borderWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
  },
  // Not the card's own: what opens is clipped at its edges, and would cut the ring around a focused button.
  content: { paddingHorizontal: spacing[16] },
}));
