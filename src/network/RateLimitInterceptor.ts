import { actionBound, computed, makeObservable, observable } from 'mobx';
import { logger } from '#/logging/logger';
import {
  ProtoOrvoErrorCodes,
  type ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '#/protocol/generated/envelope';
import { RequestStore } from '#/state/RequestStore';
import type { HttpAPIClient } from './connector/HttpAPIClient';
import type { TradingSDKError } from './connector/TradingSDKError';

const DEFAULT_BACKOFF_DURATIONS_MS = [1000, 3000, 5000];

type Payload = { enabled?: unknown; backoffDurationsMs?: unknown };

export type RateLimitFlags = {
  get: (key: 'RATE_LIMITING_2026_03') => { payload: unknown } | undefined;
};

type Dependencies = {
  featureFlagsStore: RateLimitFlags;
  /** Built after the limiter, which is one of its interceptors. */
  getConnectorHttpClient: () => Pick<HttpAPIClient, 'healthCheck'>;
};

/**
 * Keeps the app quiet after the connector has refused a call for coming too fast: every further call fails here,
 * until a health check finds the cool-down over.
 */
export class RateLimitInterceptor {
  /** Locks in a row. Each one waits longer for its health check. */
  consecutiveFailures = 0;
  lastFailedAt: number | undefined = undefined;

  private healthCheckTimerId: ReturnType<typeof setTimeout> | undefined = undefined;
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, {
      consecutiveFailures: observable,
      lastFailedAt: observable,
      featureFlagPayload: computed,
      featureFlagEnabled: computed,
      backoffDurationsMs: computed,
      currentBackoffDurationMs: computed,
      isCheckingHealth: computed,
      isRateLimited: computed,
      lockExpiresAt: computed,
      onError: actionBound,
      applyLock: actionBound,
      clearLock: actionBound,
    });
  }

  readonly healthCheckRequest = new RequestStore(() => this.checkHealth(), {
    onError: () => this.escalate(),
  });

  get featureFlagPayload(): Payload | null | undefined {
    const flag = this.dependencies.featureFlagsStore.get('RATE_LIMITING_2026_03');
    return flag?.payload as Payload | null | undefined;
  }

  get featureFlagEnabled(): boolean {
    return this.featureFlagPayload?.enabled === true;
  }

  get backoffDurationsMs(): readonly number[] {
    const configured = this.featureFlagPayload?.backoffDurationsMs;
    const durations = Array.isArray(configured) ? configured.filter((ms) => typeof ms === 'number') : [];
    return durations.length > 0 ? durations : DEFAULT_BACKOFF_DURATIONS_MS;
  }

  get currentBackoffDurationMs(): number {
    if (this.consecutiveFailures === 0) return 0;
    return this.backoffDurationsMs[this.consecutiveFailures - 1] ?? this.backoffDurationsMs.at(-1)!;
  }

  get isCheckingHealth(): boolean {
    return this.healthCheckRequest.isLoading;
  }

  get isRateLimited(): boolean {
    return this.featureFlagEnabled && this.consecutiveFailures > 0;
  }

  /** When the next health check is due. */
  get lockExpiresAt(): number | undefined {
    if (this.consecutiveFailures === 0 || this.lastFailedAt === undefined) return undefined;
    return this.lastFailedAt + this.currentBackoffDurationMs;
  }

  readonly onRequest = ({ payloadType }: Pick<ProtoOrvoMessage, 'payloadType'>): void => {
    if (!this.isRateLimited || payloadType === ProtoOrvoPayloadType.PAYLOAD_TYPE_HEALTH_CHECK_REQ) return;
    throw new Error('Rate limit exceeded: Client-side lock active');
  };

  /** Refusals of calls that were under way when the lock came change nothing. */
  onError({ errorCode }: Pick<TradingSDKError, 'errorCode'>): void {
    const isRefusal = errorCode === ProtoOrvoErrorCodes.ERROR_CODES_TOO_MANY_REQUESTS;
    if (isRefusal && this.featureFlagEnabled && !this.isRateLimited) this.applyLock();
  }

  applyLock(): void {
    this.consecutiveFailures += 1;
    this.lastFailedAt = Date.now();
    clearTimeout(this.healthCheckTimerId);
    this.healthCheckTimerId = setTimeout(() => {
      this.healthCheckRequest.fetch().catch((error) => {
        logger.error('[RateLimitInterceptor] Health check failed, escalating lock', error);
      });
    }, this.currentBackoffDurationMs);
  }

  clearLock(): void {
    this.consecutiveFailures = 0;
    this.lastFailedAt = undefined;
    clearTimeout(this.healthCheckTimerId);
    this.healthCheckTimerId = undefined;
  }

  private async checkHealth(): Promise<void> {
    if (this.featureFlagEnabled) {
      const { isInCooldown } = await this.dependencies.getConnectorHttpClient().healthCheck({});
      if (isInCooldown) return this.escalate();
    }
    this.clearLock();
  }

  /** A lock that outlived its flag would have no health check left to open it when the flag comes back. */
  private escalate(): void {
    if (this.consecutiveFailures === 0) return;
    if (this.featureFlagEnabled) this.applyLock();
    else this.clearLock();
  }
}
