import {
  type ProtoOrvoErrorCodes,
  type ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '../src/protocol/generated/envelope.ts';
import { protoOrvoPayloadTypeToJSON } from '../src/protocol/generated/json/envelope.ts';
import { ConnectorError, errorEnvelope, type PayloadName } from './connector/envelope.ts';
import type { TradingAnswer } from './connector/TradingCalls.ts';
import { duration, errorCode, type Loss, loss } from './faultValues.ts';
import type { Person } from './people/Person.ts';

/** "CREATE_ALERT" for `PAYLOAD_TYPE_CREATE_ALERT_REQ`. */
type CallName = PayloadName extends infer Name
  ? Name extends `PAYLOAD_TYPE_${infer Call}_REQ`
    ? Call
    : never
  : never;

/** Without `lostRequest` and `error` the call is carried out. */
export type CallFault = {
  error?: ProtoOrvoErrorCodes;
  lostRequest?: Loss;
  lostReply?: Loss;
  lateMs?: number;
  /** How many calls it befalls; one if it is not said. */
  times?: number;
};

export type CallFaultValues = { [Name in CallName]?: CallFault };

type Answer = TradingAnswer & { lateMs?: number };

const FIELDS: Record<keyof CallFault, { accepts: (value: unknown) => boolean }> = {
  error: errorCode,
  lostRequest: loss,
  lostReply: loss,
  lateMs: duration,
  times: { accepts: (value) => Number.isInteger(value) && (value as number) > 0 },
};

/** These have faults of their own, which the desk's ledger knows. */
const TRADING_CALLS = ['NEW_ORDER', 'MODIFY_ORDER', 'PROTECT_ORDER', 'CANCEL_ORDER', 'CLOSE_POSITION'];

const toPayloadName = (name: string) => `PAYLOAD_TYPE_${name}_REQ`;

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

export const callFaults = {
  expected:
    'false or an object such as {"CREATE_ALERT": {"error": 4, "times": 2}}, with ' +
    `${Object.keys(FIELDS).join(', ')} for any call that is no trading call`,
  accepts: (value: unknown) =>
    value === false ||
    (isObject(value) &&
      Object.entries(value).every(
        ([name, fault]) =>
          Object.hasOwn(ProtoOrvoPayloadType, toPayloadName(name)) &&
          !TRADING_CALLS.includes(name) &&
          isObject(fault) &&
          Object.entries(fault).every(
            ([field, wanted]) =>
              Object.hasOwn(FIELDS, field) && FIELDS[field as keyof CallFault].accepts(wanted),
          ),
      )),
};

/** What befalls single calls of the connector, by their names. */
export class CallFaults {
  private readonly faults = new Map<string, CallFault>();
  /** By caller and `clientMsgId`. A browser sends a request again unasked when its connection is cut. */
  private readonly lost = new Map<string, Answer>();

  /** Adds to those in force; `false` ends them all. */
  set(values: CallFaultValues | false): void {
    if (!values) this.faults.clear();
    for (const [name, fault] of Object.entries(values)) this.faults.set(toPayloadName(name), fault);
  }

  get inForce(): CallFaultValues | undefined {
    if (this.faults.size === 0) return undefined;
    return Object.fromEntries(
      [...this.faults].map(([name, fault]) => [name.replace(/^PAYLOAD_TYPE_|_REQ$/g, ''), fault]),
    );
  }

  befall(
    { payloadType, clientMsgId }: ProtoOrvoMessage,
    caller: Person | undefined,
    carryOut: () => Uint8Array,
  ): Answer {
    const key = `${caller?.identity} ${clientMsgId}`;
    const known = this.lost.get(key);
    if (known) return known;
    const { error, lostRequest, lostReply, lateMs } = this.take(payloadType);
    const loss = lostRequest || lostReply;
    const reply = () => this.reply(error, clientMsgId, carryOut);
    if (!loss) return { reply: reply(), lateMs };
    const answer = { reply: lostRequest ? undefined : reply(), loss, lateMs };
    if (clientMsgId) this.lost.set(key, answer);
    return answer;
  }

  private reply(
    code: ProtoOrvoErrorCodes | undefined,
    clientMsgId: string,
    carryOut: () => Uint8Array,
  ): Uint8Array {
    try {
      if (code === undefined) return carryOut();
      throw new ConnectorError(code, 'The sandbox was asked to fail this call');
    } catch (error) {
      return errorEnvelope(error, clientMsgId);
    }
  }

  private take(payloadType: ProtoOrvoPayloadType): CallFault {
    const name = protoOrvoPayloadTypeToJSON(payloadType);
    const fault = this.faults.get(name);
    if (!fault) return {};
    const { times = 1 } = fault;
    if (times > 1) this.faults.set(name, { ...fault, times: times - 1 });
    else this.faults.delete(name);
    return fault;
  }
}
