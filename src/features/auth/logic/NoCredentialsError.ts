/** Nobody is signed in, so there is nothing to renew. */
export class NoCredentialsError extends Error {
  override readonly name = 'NoCredentialsError';
  readonly code = 'NO_CREDENTIALS';

  constructor() {
    super('Nobody is signed in');
  }
}
