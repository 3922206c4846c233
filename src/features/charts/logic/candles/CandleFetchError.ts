import type { ProtoOrvoCandlesReq, ProtoOrvoCandlesRes } from '#/protocol/generated/market-data';

/** The connector has answered, but with nothing that the chart could show. */
export class CandleFetchError extends Error {
  override readonly name = 'CandleFetchError';
  readonly response: ProtoOrvoCandlesRes;
  readonly request: ProtoOrvoCandlesReq;

  constructor(message: string, response: ProtoOrvoCandlesRes, request: ProtoOrvoCandlesReq) {
    super(message);
    this.response = response;
    this.request = request;
  }
}
