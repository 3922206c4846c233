/*
 * Shows the symbol rows in their variants, followed by the status dots, chips and time headers
 * that belong with them. All figures are fixed, ready-formatted strings, and no prices are fetched
 * or calculated. Only the watchlist row and the first time header react to a press, each through
 * its own state; the other handlers do nothing.
 */
import type { PropsWithChildren } from 'react';
import { useState } from 'react';
import { View } from 'react-native';
import { CheckboxAddView } from '#/ui-kit/components/checkboxes/CheckboxAddView';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { MarketStatusDotView } from '#/ui-kit/components/symbol-rows/MarketStatusDotView';
import { SymbolRowView } from '#/ui-kit/components/symbol-rows/SymbolRowView';
import { TimeHeaderView } from '#/ui-kit/components/symbol-rows/TimeHeaderView';
import { TradingChipView } from '#/ui-kit/components/symbol-rows/TradingChipView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { Row, Sample, Section } from '../Sections';

/**
 * Shared by the rows and icon actions that need a handler but have nothing to do. Several rows
 * leave it out, so both kinds, with and without a press action, appear on the page.
 */
const press = () => {};

/**
 * This and the next two objects are spread into rows to supply `name` and `description` together,
 * which keeps the same symbol identical across variants. A prop written after the spread would
 * replace the one from the object.
 */
const euro = { name: 'EURUSD', description: 'Euro vs US Dollar' };
const gold = { name: 'XAUUSD', description: 'Gold vs US Dollar' };
/**
 * The long name and description are there to be combined with wide figures, such as a bid of
 * "1,234,567.89", so that one row puts its text and its numbers under pressure for space at the
 * same time.
 */
const index = { name: 'US500.247', description: 'The 500 largest companies of the United States' };

/** From edge to edge of the page, as on a screen. */
const Edges = ({ children }: PropsWithChildren) => (
  <View style={{ marginHorizontal: -spacing[16] }}>{children}</View>
);

/**
 * The page's one use of the "two-data-action" variant. It passes a whole element as its action,
 * while other rows with an action pass an icon, a label and a handler. The state lives here so
 * that toggling the checkbox re-renders this row alone.
 */
const WatchlistRow = () => {
  // Starts as watched, so the checkbox is first seen checked. Pressing the row leaves this value
  // alone, because the row has the empty handler and only the checkbox calls the setter.
  const [isWatched, setIsWatched] = useState(true);
  return (
    <SymbolRowView
      variant="two-data-action"
      {...euro}
      price="1.08432"
      changePercent="+0.42%"
      changeStatus="positive"
      onPress={press}
      actionElement={
        <CheckboxAddView
          checked={isWatched}
          onToggle={() => setIsWatched(!isWatched)}
          accessibilityLabel="Watchlist"
        />
      }
    />
  );
};

/**
 * Controls the header from outside: the header receives `selected` and reports presses, and this
 * component flips the value between them. The time shown is fixed, so pressing changes the
 * selected state and never the value.
 */
const ExpiryTime = () => {
  // Starts selected, in contrast to the second time header on the page, which is given no
  // `selected` at all.
  const [isOpen, setIsOpen] = useState(true);
  return (
    <TimeHeaderView
      label="Time"
      value="10:30 AM"
      selected={isOpen}
      onPress={() => setIsOpen(!isOpen)}
      testID="expiry"
    />
  );
};

/**
 * Text and status are passed separately, so whoever edits a figure must keep the two in step:
 * "+0.42%" goes with "positive" and "-12.70%" with "negative". The symbol rows showing "0.00%" or
 * "$0.00" pass no status, while the standalone chip for zero names "neutral" explicitly. Some rows
 * leave out data deliberately: one has only a name, one loading row has not even that, and one
 * replaces name and description with its own content element.
 */
export const SymbolRowsPage = () => (
  <>
    <Section title="three-data">
      <Edges>
        <SymbolRowView
          variant="three-data"
          {...euro}
          bid="1.08432"
          ask="1.08441"
          pnlPercent="+0.42%"
          pnlAbsolute="+0.00453"
          pnlStatus="positive"
        />
        <SymbolRowView
          variant="three-data"
          {...index}
          bid="1,234,567.89"
          ask="1,234,568.91"
          pnlPercent="-12.70%"
          pnlAbsolute="-156,789.12"
          pnlStatus="negative"
        />
        <SymbolRowView
          variant="three-data"
          {...gold}
          bid="2,391.10"
          ask="2,391.45"
          pnlPercent="0.00%"
          pnlAbsolute="0.00"
        />
        <SymbolRowView variant="three-data" name="No figures" />
        <SymbolRowView
          variant="three-data"
          isLoading
          LoadingPlaceholder={
            <View style={{ padding: spacing[16] }}>
              <SkeletonView height={18} />
            </View>
          }
        />
      </Edges>
      <Sample name="compact">
        <SymbolRowView
          variant="three-data"
          isCompact
          {...euro}
          bid="1.08432"
          ask="1.08441"
          pnlPercent="+0.42%"
          pnlAbsolute="+0.00453"
          pnlStatus="positive"
        />
        <SymbolRowView
          variant="three-data"
          isCompact
          {...gold}
          bid="2,391.10"
          ask="2,391.45"
          pnlPercent="-0.18%"
          pnlStatus="negative"
        />
      </Sample>
    </Section>
    <Section title="two-data, two-data-action">
      <Edges>
        <SymbolRowView
          variant="two-data"
          {...index}
          marketStatus="market-fresh"
          price="5,431.20"
          changePercent="-1.03%"
          changeStatus="negative"
          onPress={press}
        />
        <SymbolRowView
          variant="two-data"
          {...gold}
          marketStatus="market-closed"
          price="2,391.45"
          changePercent="0.00%"
          actionIcon="ChevronRight"
          actionLabel="Open"
          onActionPress={press}
        />
        <SymbolRowView
          variant="two-data"
          {...gold}
          isLoading
          PriceLoadingPlaceholder={<SkeletonView width={56} height={18} />}
        />
        <WatchlistRow />
      </Edges>
    </Section>
    <Section title="one-data">
      <View>
        <SymbolRowView
          variant="one-data"
          name="EURUSD"
          description="3 positions"
          marketStatus="market-fresh"
          chipValue="+$124.50"
          chipStatus="positive"
          onPress={press}
        />
        <SymbolRowView
          variant="one-data"
          name="US500.247"
          description="1 order, waiting for the market to open in the morning"
          marketStatus="market-stale"
          chipValue="-$1,024.50"
          chipStatus="negative"
          actionIcon="Close"
          actionLabel="Close position"
          onActionPress={press}
          onPress={press}
        />
        <SymbolRowView
          variant="one-data"
          name="XAUUSD"
          marketStatus="market-closed"
          leadingElement={<TradingChipView value="2" status="neutral" />}
          chipValue="$0.00"
          isCompact
        />
        <SymbolRowView
          variant="one-data"
          marketStatus="market-fresh"
          contentElement={
            <TextView preset="Body/SM" numberOfLines={1}>
              Buy 0.10 at 1.08432
            </TextView>
          }
          chipValue="+$12.00"
          chipStatus="positive"
          isLastItem
        />
      </View>
    </Section>
    <Section title="Market status, chips">
      <Row>
        <MarketStatusDotView status="market-fresh" />
        <MarketStatusDotView status="market-stale" />
        <MarketStatusDotView status="market-closed" />
        <TradingChipView value="+1.20%" status="positive" />
        <TradingChipView value="-1.20%" status="negative" />
        <TradingChipView value="0.00%" status="neutral" />
      </Row>
    </Section>
    <Section title="Time">
      <View>
        <ExpiryTime />
        <TimeHeaderView
          label="Uhrzeit, zu der die Order verfällt"
          value="10:30 PM"
          onPress={press}
          testID="long"
        />
      </View>
    </Section>
  </>
);
