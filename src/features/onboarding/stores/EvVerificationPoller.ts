import type { IdentityVerificationInfo } from '../logic/verificationInfo';
import type { ScaOnboardingVerificationStore } from './ScaOnboardingVerificationStore';

/** "redirect": the user has to show documents after all. */
export type EvOutcome = 'verified' | 'redirect' | 'timeout';

type Options = Pick<ScaOnboardingVerificationStore, 'fetchVerificationInfo'> & {
  onOutcome: (outcome: EvOutcome) => void;
};

const EV_POLL_INTERVAL_MS = 2000;
const EV_POLL_MAX_DURATION_MS = 50_000;

const judge = ({ isEvEligible, provider, state }: IdentityVerificationInfo): EvOutcome | undefined => {
  if (state !== 'required') return 'verified';
  return provider === 'sumsub' || !isEvEligible ? 'redirect' : undefined;
};

/** Asks how far the electronic check is, until it has ended or takes too long. */
export class EvVerificationPoller {
  private readonly options: Options;
  private run = new AbortController();

  constructor(options: Options) {
    this.options = options;
  }

  startPolling(): void {
    this.stopPolling();
    this.run = new AbortController();
    const { signal } = this.run;
    const deadline = setTimeout(() => this.settle('timeout'), EV_POLL_MAX_DURATION_MS);
    signal.addEventListener('abort', () => clearTimeout(deadline));
    this.poll(signal);
  }

  stopPolling(): void {
    this.run.abort();
  }

  /** One question at a time: a new one would put an end to the last. */
  private async poll(signal: AbortSignal): Promise<void> {
    const { info, isFresh } = await this.options.fetchVerificationInfo();
    if (signal.aborted) return;
    const outcome = isFresh ? judge(info.identityVerification) : undefined;
    if (outcome) this.settle(outcome);
    else setTimeout(() => !signal.aborted && this.poll(signal), EV_POLL_INTERVAL_MS);
  }

  private settle(outcome: EvOutcome): void {
    this.stopPolling();
    this.options.onOutcome(outcome);
  }
}
