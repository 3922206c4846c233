/** The identity provider refused, and says why. */
export class IdentityProviderError extends Error {
  override readonly name = 'IdentityProviderError';
  readonly status: number;
  readonly code: string;
  /** The body of the reply. Holds the `mfa_token` when a second factor is wanted. */
  readonly json: Readonly<Record<string, unknown>>;

  constructor(status: number, json: Readonly<Record<string, unknown>>) {
    const code = String(json.error ?? json.code ?? status);
    super(`The identity provider refused: ${code}`);
    this.status = status;
    this.code = code;
    this.json = json;
  }

  /** Firewalls and proxies on the way refuse with pages of their own. */
  get hasReason(): boolean {
    return (this.json.error ?? this.json.code) !== undefined;
  }
}

/** It could not be reached, or could not answer. */
export class IdentityProviderUnreachableError extends Error {
  override readonly name = 'IdentityProviderUnreachableError';
}
