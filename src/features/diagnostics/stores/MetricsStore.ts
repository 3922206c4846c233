import type { CallOutcome } from '#/network/connector/ConnectorHttpTransport';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import type { DatadogMetricsReporter } from './DatadogMetricsReporter';

type Reporter = Pick<DatadogMetricsReporter, 'reportAction'>;

const nameOutcome = (error: CallOutcome['error']) => {
  if (!error) return 'answered';
  if (error.errorCode === ProtoOrvoErrorCodes.ERROR_CODES_CLIENT_TIMEOUT) return 'unanswered';
  return error.isOutcomeUnknown ? 'lost' : 'refused';
};

/** Tells monitoring the durations worth watching: of the start, and of each call of the connector. */
export class MetricsStore {
  private readonly reporter: Reporter;

  constructor({ reporter }: { reporter: Reporter }) {
    this.reporter = reporter;
  }

  reportAction(name: string, durationMs: number): Promise<unknown> {
    return this.reporter.reportAction(name, durationMs);
  }

  /** Tells neither what was asked nor what was answered. */
  readonly reportConnectorCall = ({ method, durationMs, error }: CallOutcome): void => {
    this.reporter.reportAction('connector_call', durationMs, { method, outcome: nameOutcome(error) });
  };
}
