import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { InstrumentRowGate } from '#/features/instruments/components/InstrumentRowGate';
import { useReadInSight } from '#/features/instruments/hooks/useReadInSight';
import { useStores } from '#/root/useStores';
import { getRowCardSize, RowCardFiguresView, RowCardView } from './legacy/RowCardView';
import { getSquareCardSize, SquareCardFiguresView, SquareCardView } from './SquareCardView';

/** The two generations of cards. */
export const CARD_LOOKS = {
  square: { Frame: SquareCardView, Figures: SquareCardFiguresView, getSize: getSquareCardSize, gap: 8 },
  row: { Frame: RowCardView, Figures: RowCardFiguresView, getSize: getRowCardSize, gap: 10 },
};

export type CardLook = keyof typeof CARD_LOOKS;

/** Where the card stands, for analytics and for the instrument's screen. */
export type CardAnalytics = { location: string; screen: string };

type TrendingCardComponentProps = CardAnalytics & { name: string; look: CardLook; testID: string };

/** All that draws again with a new price. */
const LiveFigures = observer(({ name, look }: { name: string; look: CardLook }) => {
  const { chartsPreviewStore, marketDataStore, symbolListStore } = useStores();
  const { Figures } = CARD_LOOKS[look];
  const store = marketDataStore.get(name);
  const prices = useReadInSight()(() => ({
    // Without the instrument, its decimals are not known.
    bid: store.symbolDetails && store.delayedFormattedBid,
    change: store.delayedDailyChange,
    isTradingClosed: symbolListStore.isMarketClosed(name),
  }));
  return <Figures {...prices} points={chartsPreviewStore.getChart(name)} />;
});

/** One instrument with its live price and its small chart. A tap opens it. */
export const TrendingCardComponent = observer(
  ({ name, look, location, screen, testID }: TrendingCardComponentProps) => {
    const { marketDataStore, symbolListStore } = useStores();
    const { Frame } = CARD_LOOKS[look];
    const getSymbol = useCallback(() => symbolListStore.get(name), [symbolListStore, name]);
    const marketStatus = useReadInSight()(() => marketDataStore.getMarketStatus(name));
    return (
      <InstrumentRowGate
        getSymbol={getSymbol}
        location={location}
        screenId={screen}
        entryType={screen.toLowerCase()}
        isAiPowered
      >
        <Frame name={name} marketStatus={marketStatus} testID={testID}>
          <LiveFigures name={name} look={look} />
        </Frame>
      </InstrumentRowGate>
    );
  },
);
