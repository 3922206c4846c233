/*
 * Draws the symbol header and the loading and empty states of a trades list from fixed props, so
 * nothing here changes after the first render by the page's own doing. The headers differ in what
 * they are given: a fresh market with a rise, a stale one with no daily change, and a name too
 * long for its row. The last shares that row with a group of icons, which shows how the two divide
 * the width.
 */
import { View } from 'react-native';
import { SymbolHeaderView } from '#/features/instruments/components/symbol-header/SymbolHeaderView';
import { EmptyTradeView } from '#/features/portfolio/components/list-states/EmptyTradeView';
import { TradesListLoadingView } from '#/features/portfolio/components/list-states/TradesListLoadingView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { HeaderIconGroupView } from '#/ui-kit/components/layout/HeaderIconGroupView';
import { spacing } from '#/ui-kit/tokens/layout';
import { Sample, Section } from '../Sections';

/**
 * Does nothing when called. It is there so that the long header and the empty list are drawn with
 * a press handler, as they would be on a screen.
 */
const press = () => {};

/** What stands around an instrument's trades and needs no store. */
export const TradesPage = () => (
  <>
    <Section title="Symbol header">
      <SymbolHeaderView
        symbol="EURUSD"
        marketStatus="market-fresh"
        dailyChange={{ status: 'positive', percent: '+1.20%' }}
      />
      <SymbolHeaderView symbol="XAUUSD" marketStatus="market-stale" dailyChange={undefined} />
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: spacing[16] }}>
        <SymbolHeaderView
          symbol="An instrument with a name too long for its bar"
          marketStatus="market-fresh"
          dailyChange={{ status: 'negative', percent: '-0.35%' }}
          onSymbolPress={press}
          trailing={<IconView icon="ChevronDown" size={16} />}
        />
        <HeaderIconGroupView>
          <IconView icon="Search" />
          <IconView icon="Help" />
        </HeaderIconGroupView>
      </View>
    </Section>
    <Section title="A list of trades">
      <Sample name="loading">
        <TradesListLoadingView skeletonCount={2} />
      </Sample>
      <Sample name="empty">
        <EmptyTradeView title="You have no open positions" buttonText="Explore markets" onPress={press} />
      </Sample>
    </Section>
  </>
);
