import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';

/** Texts of the failures that the client finds by itself. */
export const requestMessages = {
  serverNotReached: 'Unable to reach the server',
  unrecognized: 'Unrecognized error code. Refer to http status code',
  timeout: 'Exceed the maximum time to await the requested response',
  internalFailure: 'Request failed due to internal reason. Refer to error code',
} as const;

type Details = {
  errorCode: ProtoOrvoErrorCodes;
  description: string;
  address: string;
  httpStatus?: number;
  responseBody?: string;
  requestBody?: string;
  /** Set when no reply arrived. */
  xhr?: { readyState: number; status: number };
};

/** Said of a call whose fate the connector does not know itself: it may have gone through further back. */
const VAGUE_CODES: readonly ProtoOrvoErrorCodes[] = [
  ProtoOrvoErrorCodes.UNRECOGNIZED,
  ProtoOrvoErrorCodes.ERROR_CODES_INTERNAL,
  ProtoOrvoErrorCodes.ERROR_CODES_UNAVAILABLE,
];

/** A trade that never left, because the device knew that it had no line. */
export class NothingSentError extends Error {
  override readonly name = 'NothingSentError';

  constructor() {
    super('There is no line, and nothing was sent');
  }
}

/** A connector call that failed. */
export class TradingSDKError extends Error implements Details {
  override readonly name = 'TradingSDKError';
  readonly errorCode: ProtoOrvoErrorCodes;
  readonly description: string;
  readonly address: string;
  readonly httpStatus?: number;
  readonly responseBody?: string;
  readonly requestBody?: string;
  readonly xhr?: { readyState: number; status: number };

  constructor(details: Details) {
    super(details.description);
    this.errorCode = details.errorCode;
    this.description = details.description;
    this.address = details.address;
    this.httpStatus = details.httpStatus;
    this.responseBody = details.responseBody;
    this.requestBody = details.requestBody;
    this.xhr = details.xhr;
  }

  /**
   * The connector itself has not said no, so it may have carried out what it was asked for: nobody may send an
   * order again or call it refused before reading the truth back.
   */
  get isOutcomeUnknown(): boolean {
    return this.httpStatus !== 200 || VAGUE_CODES.includes(this.errorCode);
  }
}

/** Whether the call that failed like this may have been carried out. */
export const isOutcomeUnknown = (error: unknown): boolean =>
  error instanceof TradingSDKError && error.isOutcomeUnknown;
