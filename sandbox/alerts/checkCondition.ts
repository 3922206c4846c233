/*
 * Decides which alert conditions can be kept and whether a quote meets one. `readCondition` lets a
 * condition in when an alert is created or changed, and `isMet` is then asked at each check of the
 * prices. Both rely on the same table of comparisons, so a type added there is accepted and
 * evaluated alike.
 */
import type { Alert, AlertCondition } from '../../src/protocol/generated/alerts.ts';
import { ConnectorError } from '../connector/envelope.ts';
import type { Quote } from '../world/Instrument.ts';

const COMPARISONS: Record<string, (price: number, target: number) => boolean> = {
  EQUALABOVE: (price, target) => price >= target,
  EQUALBELOW: (price, target) => price <= target,
  ABOVE: (price, target) => price > target,
};

export const isMet = (
  { conditionType, priceType, targetPrice }: AlertCondition,
  { bid, ask }: Quote,
): boolean => COMPARISONS[conditionType]?.(priceType === 'BID' ? bid : ask, targetPrice) ?? false;

/** The one condition of an alert that can be kept. */
export const readCondition = (alert: Alert | undefined, symbols: { has: (name: string) => boolean }) => {
  const [condition, ...others] = alert?.alertDto?.conditions ?? [];
  const isSound =
    condition &&
    others.length === 0 &&
    symbols.has(condition.symbol) &&
    ['BID', 'ASK'].includes(condition.priceType) &&
    Object.hasOwn(COMPARISONS, condition.conditionType) &&
    condition.targetPrice > 0;
  if (isSound) return condition;
  // Thrown before `PriceAlerts` stores anything, so a refused update leaves the earlier alert
  // waiting as it was.
  throw new ConnectorError(
    'ERROR_CODES_BAD_REQUEST',
    `An alert needs one condition that makes sense, not ${JSON.stringify(alert)}`,
  );
};
