import type { AuthCredentials } from './AuthService';

/** A token that is about to expire would not survive the way to a server. */
const LONGEST_MARGIN_MS = 60_000;
const MARGIN_SHARE = 0.2;
/** Whoever follows the token asks for it as soon as it is new, which must not lead to the next one. */
const SHORTEST_USE_MS = 1000;
const CLOCK_TOLERANCE_MS = 1000;
/** A server that refuses every token would otherwise have them renewed without end. */
const SHORTEST_TRY_MS = 60_000;
/** The same for one that was refused when it was new. The server may have changed its keys just then. */
const TRY_AFTER_EARLY_REFUSAL_MS = 300_000;

/**
 * Tells when an access token is to be renewed. The phone's clock may be wrong or be set at any time, and the
 * process's own one may stand still while the phone sleeps. So only spans of time count, and the longer of the two.
 */
export class TokenAge {
  readonly accessToken: string;
  private readonly receivedAt: number;
  private readonly usableMs: number;
  /** `receivedAt` on the process's clock. */
  private readonly receivedAtUptime: number;
  private readonly isRestored: boolean;
  private isRefused = false;
  /** The age at which a refusal is worth another token. */
  private nextTryMs = SHORTEST_TRY_MS;

  constructor(credentials: AuthCredentials, { isRestored }: { isRestored: boolean }) {
    const { accessToken, expiresAt, receivedAt } = credentials;
    const lifetimeMs = expiresAt - receivedAt;
    const marginMs = Math.min(lifetimeMs * MARGIN_SHARE, LONGEST_MARGIN_MS);
    this.accessToken = accessToken;
    this.receivedAt = receivedAt;
    this.usableMs = Math.max(lifetimeMs - marginMs, SHORTEST_USE_MS);
    this.receivedAtUptime = performance.now() - (Date.now() - receivedAt);
    this.isRestored = isRestored;
  }

  get isDue(): boolean {
    const { byPhone, byProcess } = this.measure();
    // One that was received in the future may be of any age: the clock was set back.
    const isYoung = byPhone >= -CLOCK_TOLERANCE_MS && Math.max(byPhone, byProcess) < this.usableMs;
    return this.isRefused || !isYoung;
  }

  /**
   * A server would not take the token. That makes it due, unless both clocks have watched it from its beginning and
   * agree. Then it tells whether to try another one all the same: not so soon if this one was refused when it was new,
   * for the reason would most likely meet the next one as well.
   */
  noteRefusal(): boolean {
    const { byPhone, byProcess } = this.measure();
    if (this.isRestored || Math.abs(byPhone - byProcess) > CLOCK_TOLERANCE_MS) this.isRefused = true;
    const isWorthTrying = byProcess >= this.nextTryMs;
    if (isWorthTrying) this.nextTryMs = byProcess + SHORTEST_TRY_MS;
    else if (byProcess < SHORTEST_TRY_MS) this.nextTryMs = TRY_AFTER_EARLY_REFUSAL_MS;
    return isWorthTrying;
  }

  private measure() {
    return { byPhone: Date.now() - this.receivedAt, byProcess: performance.now() - this.receivedAtUptime };
  }
}
