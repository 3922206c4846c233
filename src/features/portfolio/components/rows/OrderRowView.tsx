/*
 * Lays out one pending order in the common row frame: the order's details, the market's price
 * beside them and a cancel button at the end. The props that describe the order are gathered into
 * details, which feeds both the visible text and the button's spoken label. Presses on the row and
 * on the button go to separate handlers of the caller.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { describeTrade } from './describeTrade';
import { MarketPriceView } from './MarketPriceView';
import { PortfolioRowCloseButtonView } from './PortfolioRowCloseButtonView';
import { TradeDetailRowView, type TradeDetails } from './TradeDetailRowView';
import { type RowSpacing, TradeRowFrameView } from './TradeRowFrameView';

type OrderRowViewProps = TradeDetails &
  RowSpacing & {
    orderId: number;
    /** Which of the two prices the order waits on, in words. */
    marketPriceType: string;
    /**
     * Passed on uncalled to MarketPriceView, which reads the price itself, so a tick need not
     * redraw the details or the button.
     */
    getSymbolMarketPrice: () => string;
    /** Without it the row cannot be pressed. */
    onRowPress?: (orderId: number) => void;
    onClosePress: (order: { orderId: number; symbol: string; type: string | undefined }) => void;
  };

/** One pending order with the market's price. */
export const OrderRowView = observer(
  ({
    orderId,
    marketPriceType,
    getSymbolMarketPrice,
    onRowPress,
    onClosePress,
    isCompact,
    isLastItem,
    ...details
  }: OrderRowViewProps) => {
    const { strings } = useStores().localeStore;
    // These stay in details as well, since the detail row needs them too. Here id tells
    // MarketPriceView which order its last price belongs to, and symbol and type go to
    // onClosePress.
    const { id, symbol, type } = details;
    return (
      <TradeRowFrameView
        testID={`row.${orderId}`}
        onPress={onRowPress && (() => onRowPress(orderId))}
        contentElement={<TradeDetailRowView {...details} />}
        chipElement={
          <View style={styles.market}>
            <TextView preset="Body/XS" color="secondary" align="right" testID={`marketPriceType.${orderId}`}>
              {marketPriceType}
            </TextView>
            <MarketPriceView id={id} marketPrice={getSymbolMarketPrice} />
          </View>
        }
        {...{ isCompact, isLastItem }}
      >
        <PortfolioRowCloseButtonView
          testID={`button.${orderId}`}
          accessibilityLabel={`${strings.portfolioScreen.closeModals.buttons.cancelOrder}: ${describeTrade(strings, details)}`}
          onPress={() => onClosePress({ orderId, symbol, type })}
        />
      </TradeRowFrameView>
    );
  },
);

const styles = StyleSheet.create({ market: { alignItems: 'flex-end' } });
