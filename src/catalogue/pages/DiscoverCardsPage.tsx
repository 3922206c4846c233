/*
 * Shows market cards in two looks and the notices that can stand in a list's place. One table,
 * CARDS, describes the cases, and Cards draws it with the Frame and Figures pair that CARD_LOOKS
 * holds for the requested look, so both looks show the same data. Price points are invented from
 * plain numbers spaced an hour apart. Only LoadingCard changes over time; it switches its chart on
 * a timer.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import type { CardFigures } from '#/features/discovery/components/cards/cardParts';
import { ListNoticeView } from '#/features/discovery/components/cards/ListNoticeView';
import { MoreCardView } from '#/features/discovery/components/cards/MoreCardView';
import { CARD_LOOKS, type CardLook } from '#/features/discovery/components/cards/TrendingCardComponent';
import type { MarketStatus } from '#/features/instruments/stores/MarketDataStore';
import { TrendingMaintenanceView } from '#/features/watchlists/components/TrendingMaintenanceView';
import { Row, Sample, Section } from '../Sections';

const press = () => {};

/**
 * Takes the height of a square card, so the notices are shown in the same room that a card would
 * fill.
 */
const ROOM = { height: CARD_LOOKS.square.getSize().height };

const HOUR_MS = 3_600_000;

/**
 * The position becomes the time, counted from 0: three values get the dates 0, 3,600,000 and
 * 7,200,000.
 */
const toPoints = (...values: number[]) => values.map((value, index) => ({ date: index * HOUR_MS, value }));

const RISING = toPoints(3, 2, 2.4, 4, 3.6, 5, 4.4, 4.6, 6, 7.2, 6.8, 8);
/**
 * The copy matters because reverse works in place and would turn RISING round as well. Dates are
 * assigned anew, so they still ascend while the values run from 8 down to 3.
 */
const FALLING = [...RISING].reverse().map(({ value }, index) => ({ date: index * HOUR_MS, value }));

/**
 * The sign comes from the text: '-1.18%' is negative with a rawPercent of -1.18, and '+0.00%'
 * counts as positive. parseFloat accepts the leading plus and stops at the percent sign.
 */
const change = (percent: string) => ({
  status: percent.startsWith('-') ? ('negative' as const) : ('positive' as const),
  value: percent,
  percent,
  rawPercent: Number.parseFloat(percent),
});

type SampleCard = { name?: string; status?: MarketStatus; figures?: Partial<CardFigures> };

/**
 * Names serve as React keys and must be unique. The one entry without a name gets the key
 * 'loading' and the status 'market-stale', whereas a named entry without a status counts as
 * 'market-fresh'. Leaving points out differs from an empty array: the first passes undefined, the
 * second a chart without data.
 */
const CARDS: SampleCard[] = [
  { name: 'EURUSD', figures: { bid: '1.08432', change: change('+0.42%'), points: RISING } },
  { name: 'XAUUSD', figures: { bid: '2,391.45', change: change('-1.18%'), points: FALLING } },
  {
    name: 'USDJPY',
    status: 'market-stale',
    figures: { bid: '149.120', change: change('+0.00%'), points: toPoints(1, 1, 1) },
  },
  { name: 'An instrument with a long name', figures: { bid: '1,234,567.89', change: change('-12.70%') } },
  {
    name: 'Tesla',
    status: 'market-closed',
    figures: { bid: '244.81', change: change('+1.20%'), isTradingClosed: true, points: RISING },
  },
  { name: 'Nokia', status: 'market-closed', figures: { isTradingClosed: true, points: [] } },
  { name: 'GBPUSD', status: 'market-stale', figures: { points: [] } },
  {},
];

const Cards = ({ look }: { look: CardLook }) => {
  // The capitalised names are required, since JSX reads a lowercase tag as a built-in element.
  const { Frame, Figures } = CARD_LOOKS[look];
  return (
    <Row>
      {CARDS.map(({ name, status = name ? 'market-fresh' : 'market-stale', figures }) => (
        <Frame key={name ?? 'loading'} name={name} marketStatus={status}>
          <Figures isTradingClosed={false} {...figures} />
        </Frame>
      ))}
    </Row>
  );
};

/** Loads its chart again and again. */
const LoadingCard = () => {
  const { Frame, Figures } = CARD_LOOKS.square;
  const [isLoading, setIsLoading] = useState(true);
  useEffect(() => {
    // The updater form is needed because the effect runs once: a callback reading isLoading
    // directly would keep seeing the first value, true, and set false for ever.
    const timer = setInterval(() => setIsLoading((was) => !was), 2500);
    // Without this the timer would go on setting state after the card has left the page.
    return () => clearInterval(timer);
  }, []);
  return (
    <Frame name="EURUSD" marketStatus="market-fresh">
      <Figures
        isTradingClosed={false}
        bid="1.08432"
        change={change('+0.42%')}
        points={isLoading ? undefined : RISING}
      />
    </Frame>
  );
};

export const DiscoverCardsPage = () => (
  <>
    <Section title="Square cards">
      <Cards look="square" />
      <Sample name="its chart arrives">
        <LoadingCard />
      </Sample>
    </Section>
    <Section title="Cards of the older generation">
      <Cards look="row" />
    </Section>
    <Section title="Lists">
      <Sample name="more">
        <MoreCardView testID="more" onPress={press} />
      </Sample>
      <Sample name="empty">
        <View style={ROOM}>
          <ListNoticeView testID="empty" text="No symbols found" />
        </View>
      </Sample>
      <Sample name="failed">
        <View style={ROOM}>
          <ListNoticeView
            testID="error"
            text="We couldn’t load this list. Try again."
            button={{ text: 'Try again', onPress: press }}
          />
        </View>
      </Sample>
      <Sample name="under maintenance">
        <View style={ROOM}>
          <TrendingMaintenanceView testIds={{ container: 'maintenance', icon: 'icon', text: 'text' }} />
        </View>
      </Sample>
    </Section>
  </>
);
