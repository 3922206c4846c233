import type { AlertCondition } from '../../src/protocol/generated/alerts.ts';
import type { World } from '../world/World.ts';
import type { PushMessage } from './Pushes.ts';

/** What the owner's devices are told of an alert that has fired. Its link opens the instrument. */
export const describeAlert = (
  world: World,
  alertId: number,
  { symbol, targetPrice }: AlertCondition,
): PushMessage => {
  const instrument = world.find(symbol);
  const name = instrument?.terms.underlying?.name ?? symbol;
  return {
    title: `${name} price alert`,
    body: `${name} reached ${targetPrice.toFixed(instrument?.digits)}`,
    data: {
      alert_id: String(alertId),
      deeplink: `zelvarin://Instrument?symbolId=${encodeURIComponent(symbol)}`,
    },
  };
};
