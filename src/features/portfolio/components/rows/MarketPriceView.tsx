import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useMemo, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useStores } from '#/root/useStores';
import { type Derived, resolveDerived } from '#/state/Derived';
import { NO_FIGURE, type TrendStatus } from '#/ui-kit/components/symbol-rows/symbolRowStyles';
import { TrendingTextView } from '#/ui-kit/components/text/TrendingTextView';

type MarketPriceViewProps = { id: string; marketPrice: Derived<string | undefined> };

const getMove = (before: string, now: string): TrendStatus => {
  const [from, to] = [Number.parseFloat(before), Number.parseFloat(now)];
  if (to > from) return 'positive';
  return to < from ? 'negative' : 'neutral';
};

/** The price that an order waits on, in the colour of its last move. */
export const MarketPriceView = observer(({ id, marketPrice }: MarketPriceViewProps) => {
  const { formatNumber } = useStores().numericFormatterStore;
  // A tick that leaves this side's price as it is draws nothing.
  const price = useMemo(() => computed(() => resolveDerived(marketPrice) ?? ''), [marketPrice]).get();

  // It names its order, because a list hands its rows on to other orders.
  const shown = useRef({ id, price, status: 'neutral' as TrendStatus });
  const last = shown.current;
  if (last.id !== id) shown.current = { id, price, status: 'neutral' };
  else if (last.price !== price) shown.current = { id, price, status: getMove(last.price, price) };

  return (
    <TrendingTextView
      preset="Body/SM"
      align="right"
      value={formatNumber({ value: price }) || NO_FIGURE}
      status={shown.current.status}
      textStyles={styles.price}
      testID={`marketPrice.${id}`}
    />
  );
});

const styles = StyleSheet.create({ price: { fontVariant: ['tabular-nums'] } });
