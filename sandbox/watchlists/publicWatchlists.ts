/*
 * Builds the broker's public watchlists once, when the module loads, from a table of names and
 * symbols. Ids follow the position in the table, from 1 for "Popular Markets" to 10 for "Perp
 * CFDs".
 */
import type { ProtoOrvoWatchlist } from '../../src/protocol/generated/watchlists.ts';

/**
 * Inserting or moving an entry renumbers those after it. Symbols are split at single spaces, so a
 * double space would add an empty symbol.
 */
const NAMES: Record<string, string> = {
  'Popular Markets': 'EURUSD XAUUSD US500 US100 BTCUSD GBPUSD WTI DE40 NVDA TSLA AAPL USDJPY',
  FX: 'EURUSD GBPUSD USDJPY AUDUSD USDCHF USDCAD NZDUSD EURGBP EURJPY GBPJPY',
  Commodities: 'XAUUSD XAGUSD WTI BRENT NATGAS COPPER XPTUSD COFFEE COCOA WHEAT',
  Crypto: 'BTCUSD ETHUSD XRPUSD SOLUSD BNBUSD ADAUSD DOGEUSD LTCUSD',
  Indices: 'US500 US100 US30 DE40 UK100 EU50 FR40 JP225 HK50 AU200',
  Shares: 'AAPL MSFT NVDA AMZN GOOGL META TSLA AMD NFLX JPM',
  '24h Trading (US Shares)': 'AAPL.24H MSFT.24H NVDA.24H AMZN.24H GOOGL.24H META.24H TSLA.24H AMD.24H',
  'Currency Indices': 'USDX EURX GBPX JPYX',
  ETFs: 'SPY QQQ DIA IWM GLD TLT ARKK SMH',
  'Perp CFDs': 'US500.247 US100.247 US30.247 DE40.247 UK100.247 XAUUSD.247',
};

/** The broker's own lists, the same for everybody. */
export const publicWatchlists: readonly ProtoOrvoWatchlist[] = Object.entries(NAMES).map(
  ([name, symbols], index) => ({
    id: index + 1,
    name,
    description: '',
    common: true,
    symbols: symbols.split(' '),
    favorite: false,
  }),
);
