import { logger } from '#/logging/logger';
import type { AnalyticsProperties } from './AnalyticsClient';
import type { AnalyticsProvider } from './AnalyticsProvider';

type Options = {
  providers: readonly AnalyticsProvider[];
  /** Goes with every event; what the event itself says under the same name wins. */
  getContext: () => AnalyticsProperties;
};

/** The one place where screens and stores report what the user does. */
export class AnalyticsStore {
  private readonly options: Options;
  private readonly failedProviders = new Set<AnalyticsProvider>();

  constructor(options: Options) {
    this.options = options;
  }

  async track(event: string, properties?: AnalyticsProperties): Promise<void> {
    const { getContext, providers } = this.options;
    const withContext = { ...getContext(), ...properties };
    await Promise.all(
      providers.map((provider) => this.attempt(provider, () => provider.track(event, withContext))),
    );
  }

  async flush(): Promise<void> {
    const { providers } = this.options;
    await Promise.all(providers.map((provider) => this.attempt(provider, () => provider.flush?.())));
  }

  /** A provider that fails once will fail at every event, so only the first failure is logged. */
  private async attempt(provider: AnalyticsProvider, call: () => Promise<unknown> | undefined) {
    try {
      await call();
    } catch (error) {
      if (this.failedProviders.has(provider)) return;
      this.failedProviders.add(provider);
      logger.warn(`[AnalyticsStore] ${provider.constructor.name} failed`, error);
    }
  }
}
