/** The BFF is under maintenance, whether it said so with 502 or with 503. */
export class BadGatewayException extends Error {
  override readonly name = 'BadGatewayException';
  readonly statusCode = 502;

  constructor(endpoint: string) {
    super(`BadGatewayException: @${endpoint}`);
  }
}
