import type { PriceAlerts } from './alerts/PriceAlerts.ts';
import type { Applications } from './application/Applications.ts';
import type { ConnectorSockets } from './connector/ConnectorSockets.ts';
import type { TradingCalls } from './connector/TradingCalls.ts';
import type { Desk } from './desk/Desk.ts';
import type { Faults } from './Faults.ts';
import type { People } from './people/People.ts';
import type { Pushes } from './pushes/Pushes.ts';
import type { Watchlists } from './watchlists/Watchlists.ts';
import type { World } from './world/World.ts';

/** What the back ends share. */
export type Sandbox = {
  world: World;
  faults: Faults;
  people: People;
  applications: Applications;
  desk: Desk;
  tradingCalls: TradingCalls;
  watchlists: Watchlists;
  alerts: PriceAlerts;
  pushes: Pushes;
  /** Which screens the flag service begins with: the newest, or those that the app's own flags choose. */
  flags: 'newest' | 'production';
  /** What can be called, as in "GET /sandbox". */
  addresses: readonly string[];
  sockets: ConnectorSockets;
};
