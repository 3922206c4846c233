/*
 * Sends info logs about the socket to monitoring, each with a tag and the context of that moment.
 */
import type { MonitoringAttributes } from '#/platform/services/MonitoringService';
import { monitoring } from '#/platform/services/monitoring';

type Options = {
  tag: string;
  /** Read at each report. */
  getDynamicContext: () => MonitoringAttributes;
};

/** Tells monitoring what happens to the connector's socket. */
export class WebsocketConnectorReporter {
  private readonly options: Options;

  constructor(options: Options) {
    this.options = options;
  }

  trackInfo(message: string, attributes: MonitoringAttributes): Promise<void> {
    const { tag, getDynamicContext } = this.options;
    // Later spreads win, so the caller's attribute replaces a dynamic one of the same name, and
    // either can replace `tag`.
    return monitoring.logInfo(message, { tag, ...getDynamicContext(), ...attributes });
  }
}
