import { compareStructural } from 'mobx';
import { createEvent } from '#/platform/events/createEvent';
import { env } from '../config/env';
import { connectToFlagService } from './connectToFlagService';
import type { ConnectToFlagService, FlagConnection, FlagContext, FlagValues } from './FlagConnection';
import { takeEarlyFlags } from './takeEarlyFlags';

const FIRST_PATIENCE_MS = 5000;
/** For as long as the first screen takes, flags that have just come need no service. */
const FRESH_MS = 3000;

type Outcome = { promise: Promise<void>; resolve(): void; reject(error: Error): void };

const createOutcome = (): Outcome => {
  const outcome = {} as Outcome;
  outcome.promise = new Promise((resolve, reject) => Object.assign(outcome, { resolve, reject }));
  return outcome;
};

/**
 * Keeps one connection to the flag service. Each context gets a new one, and so does a context that has had no
 * answer for a while: a client of the SDK never gives up a request, and lets all later ones wait behind it.
 */
export class FlagClient {
  /** The last one for the present context. */
  private answer: FlagValues | undefined = undefined;
  private question: string | undefined = undefined;
  private outcome: Outcome | undefined = undefined;
  private stop = () => {};
  private readonly change = createEvent();
  private readonly connect: ConnectToFlagService;

  constructor(connect = connectToFlagService) {
    this.connect = connect;
  }

  /**
   * Ends with the first answer and fails with the first failure, though the asking goes on. A call that is
   * overtaken ends with the one that overtook it.
   */
  async identify(context: FlagContext): Promise<void> {
    const question = JSON.stringify([env.FLAGS_ADDRESS, context]);
    if (question === this.question) return this.outcome?.promise;
    this.question = question;
    this.outcome ??= createOutcome();
    const { promise } = this.outcome;
    this.answer = undefined;
    const earlyFlags = takeEarlyFlags(context);
    if (earlyFlags) this.beginWith(earlyFlags, context);
    else this.open(context, FIRST_PATIENCE_MS);
    return promise;
  }

  allFlags(): FlagValues {
    return this.answer ?? {};
  }

  /** Tells of every answer of the service that is another than the last. */
  readonly onChange = this.change.subscribe;

  close(): void {
    this.stop();
    this.question = undefined;
  }

  private async beginWith(early: Promise<FlagValues | undefined>, context: FlagContext): Promise<void> {
    this.stop();
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isCurrent = true;
    this.stop = () => {
      isCurrent = false;
      clearTimeout(timer);
    };
    const values = await early;
    if (!isCurrent) return;
    if (values) this.take(values);
    timer = setTimeout(() => this.open(context, FIRST_PATIENCE_MS), values ? FRESH_MS : 0);
  }

  private take(values: FlagValues): void {
    // Whoever follows a flag would draw again.
    const isNews = !compareStructural(values, this.answer);
    this.answer = values;
    if (isNews) this.change.report();
    this.settle();
  }

  private open(context: FlagContext, patienceMs: number): void {
    this.stop();
    let isCurrent = true;
    const timer = setTimeout(() => {
      this.settle(new Error('The flag service is silent'));
      this.open(context, Math.min(patienceMs * 2, Number(env.FEATURE_FLAGS_REFRESH_INTERVAL_MS)));
    }, patienceMs);
    const connection: FlagConnection | undefined = this.connect(context, {
      onFlags: (values) => {
        if (!isCurrent) return;
        clearTimeout(timer);
        this.take(values);
      },
      onFailure: () => {
        if (isCurrent) this.settle(new Error('The flag service failed'));
      },
    });
    this.stop = () => {
      if (isCurrent) connection?.close();
      isCurrent = false;
      clearTimeout(timer);
    };
    if (connection) return;
    this.stop();
    this.settle();
  }

  private settle(error?: Error): void {
    if (error) this.outcome?.reject(error);
    else this.outcome?.resolve();
    this.outcome = undefined;
  }
}
