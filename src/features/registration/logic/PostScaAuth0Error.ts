/** The client area has registered the user, but the log-in that follows failed. */
export class PostScaAuth0Error extends Error {
  override readonly name = 'PostScaAuth0Error';

  constructor(cause: unknown) {
    super('PostScaAuth0Error - SCA registration succeeded but Auth0 authenticate failed', { cause });
  }
}
