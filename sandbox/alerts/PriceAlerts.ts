import { isDeepStrictEqual } from 'node:util';
import type { Alert, AlertCondition, TriggeredAlert } from '../../src/protocol/generated/alerts.ts';
import { ConnectorError } from '../connector/envelope.ts';
import { isSpreadBet } from '../people/accounts.ts';
import type { SandboxAccount } from '../people/Person.ts';
import type { World } from '../world/World.ts';
import { isMet, readCondition } from './checkCondition.ts';

/** As often as the desk looks at the prices. */
const TICK_MS = 100;
const FIRST_ID = 101;

type PendingAlert = {
  account: SandboxAccount;
  alert: Alert;
  condition: AlertCondition;
  /** False from the moment it fires until the price has been back on the other side. */
  isArmed: boolean;
};

type FiredAlert = TriggeredAlert & { account: SandboxAccount };

type Options = {
  world: World;
  onFire: (account: SandboxAccount, alertId: number, condition: AlertCondition) => void;
};

/** The price alerts of all accounts. The clock runs while one of them waits. */
export class PriceAlerts {
  private readonly world: World;
  private readonly onFire: Options['onFire'];
  private readonly pending = new Map<number, PendingAlert>();
  /** An alert that repeats is here once, with the last time. */
  private readonly fired = new Map<number, FiredAlert>();
  private nextId = FIRST_ID;
  private timer: NodeJS.Timeout | undefined = undefined;

  constructor({ world, onFire }: Options) {
    this.world = world;
    this.onFire = onFire;
  }

  readPending(account: SandboxAccount): Alert[] {
    return [...this.pending.values()].filter((each) => each.account === account).map(({ alert }) => alert);
  }

  readHistory(account: SandboxAccount): TriggeredAlert[] {
    return [...this.fired.values()].filter((each) => each.account === account);
  }

  create(account: SandboxAccount, alert: Alert | undefined): number {
    const alertId = this.nextId;
    this.keep(account, alertId, alert);
    this.nextId += 1;
    return alertId;
  }

  /** One that has fired is no longer there to be changed, unless it repeats. */
  update(account: SandboxAccount, alert: Alert | undefined): number {
    const alertId = alert?.alertId ?? 0;
    if (this.pending.get(alertId)?.account !== account) {
      throw new ConnectorError('ERROR_CODES_NOT_FOUND', `No price alert ${alertId} is waiting`);
    }
    this.keep(account, alertId, alert);
    return alertId;
  }

  /** For one that has gone already the connector knows no better word than an internal error. */
  cancel(account: SandboxAccount, alertIds: readonly number[]): void {
    const waiting = alertIds.filter((id) => this.pending.get(id)?.account === account);
    for (const id of waiting) this.pending.delete(id);
    if (waiting.length < alertIds.length) {
      throw new ConnectorError('ERROR_CODES_INTERNAL', 'Not all of these price alerts were waiting');
    }
  }

  forget(account: SandboxAccount, alertId: number): void {
    if (this.fired.get(alertId)?.account !== account) {
      throw new ConnectorError('ERROR_CODES_NOT_FOUND', `No price alert ${alertId} has fired`);
    }
    this.fired.delete(alertId);
  }

  /** Holds the present prices against all alerts that wait. */
  check(): void {
    if (this.pending.size === 0) this.stop();
    const now = this.world.now();
    for (const [alertId, pending] of this.pending) {
      const { account, alert, condition, isArmed } = pending;
      const quote = this.world.find(condition.symbol)?.quote(now);
      if (!quote || !alert.enabled) continue;
      const isReached = isMet(condition, quote);
      pending.isArmed = !isReached;
      if (!isReached || !isArmed) continue;
      if (!alert.alertDto?.isRepeatable) this.pending.delete(alertId);
      // The latest comes last.
      this.fired.delete(alertId);
      this.fired.set(alertId, { account, alert, triggeredTime: now });
      this.onFire(account, alertId, condition);
    }
  }

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private keep(account: SandboxAccount, alertId: number, alert: Alert | undefined): void {
    const offer = this.world.offer(isSpreadBet(account) ? account.currency : undefined);
    const condition = readCondition(alert, offer);
    const before = this.pending.get(alertId);
    // A new note is no reason to fire again.
    const isArmed = !before || before.isArmed || !isDeepStrictEqual(before.condition, condition);
    this.pending.set(alertId, { account, alert: { ...alert!, alertId }, condition, isArmed });
    this.timer ??= setInterval(() => this.check(), TICK_MS).unref();
  }
}
