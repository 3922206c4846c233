import {
  type MessageFns,
  type ProtoOrvoErrorCodes,
  type ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '../../src/protocol/generated/envelope.ts';
import {
  ProtoOrvoCancelOrderReq,
  ProtoOrvoClosePositionReq,
  ProtoOrvoClosePositionRes,
  ProtoOrvoModifyOrderReq,
  ProtoOrvoNewOrderReq,
  ProtoOrvoOrderGroupRes,
  ProtoOrvoOrderRes,
  ProtoOrvoProtectOrderReq,
} from '../../src/protocol/generated/orders.ts';
import type { Deal, Dealer } from '../desk/Dealer.ts';
import type { Desk } from '../desk/Desk.ts';
import type { Order } from '../desk/trades.ts';
import type { Faults } from '../Faults.ts';
import type { Loss, ReplyIds } from '../faultValues.ts';
import type { Person } from '../people/Person.ts';
import { checkRateLimit } from './answerCall.ts';
import { ConnectorError, envelope, errorEnvelope, type PayloadName, readPayload } from './envelope.ts';
import { findOwnAccount } from './findOwnAccount.ts';

/** One trading request as it arrived, and what became of it. */
export type LedgerEntry = {
  clientMsgId: string;
  call: 'placeOrder' | 'modifyOrder' | 'protectOrder' | 'cancelOrder' | 'closePosition';
  fields: { accountId: string } & Record<string, unknown>;
  /** Rejected: with an event. Refused: with an error reply. Lost: the desk never saw it. */
  outcome: 'executed' | 'rejected' | 'refused' | 'repeated' | 'lost';
  /** Why it was rejected or refused. */
  reason?: string;
  /** Of a refusal. */
  errorCode?: ProtoOrvoErrorCodes;
  /** What it made or changed. */
  orderIds?: number[];
  /** What the caller got in place of a reply. */
  loss?: Loss;
};

export type TradingAnswer = { reply: Uint8Array; loss?: undefined } | { reply?: Uint8Array; loss: Loss };

type ReadRequest = Pick<LedgerEntry, 'call' | 'fields'> & {
  deal: (dealer: Dealer) => Deal;
  reply: (deal: Deal, clientMsgId: string) => Uint8Array;
};

const trade = <Request extends { accountId: string }>(
  call: LedgerEntry['call'],
  [name, codec]: readonly [PayloadName, MessageFns<Request>],
  deal: (dealer: Dealer, request: Request) => Deal,
  reply: (deal: Deal, clientMsgId: string, request: Request) => Uint8Array,
): readonly [ProtoOrvoPayloadType, (payload: Uint8Array) => ReadRequest] => [
  ProtoOrvoPayloadType[name],
  (payload) => {
    const request = readPayload(codec, payload);
    return {
      call,
      fields: request,
      deal: (dealer) => deal(dealer, request),
      reply: (done, clientMsgId) => reply(done, clientMsgId, request),
    };
  },
];

const nameOrder = ({ orderCode, orderId }: Order) => ({ orderCode, orderId, updateOrderId: orderId });

/** Nobody has promised what the numbers in a reply mean. */
const renumber = (orders: readonly Order[], replyIds: ReplyIds | false | undefined): Order[] =>
  orders.map((order) => ({
    ...order,
    orderId: replyIds === 'none' ? 0 : order.orderId - (replyIds === 'foreign' ? 1 : 0),
  }));

const orderReply = ({ orders }: Deal, clientMsgId: string) =>
  envelope('PAYLOAD_TYPE_ORDER_RES', ProtoOrvoOrderRes, nameOrder(orders[0]!), clientMsgId);

const groupReply = ({ orders }: Deal, clientMsgId: string) =>
  envelope(
    'PAYLOAD_TYPE_ORDER_GROUP_RES',
    ProtoOrvoOrderGroupRes,
    { order: orders.map(nameOrder) },
    clientMsgId,
  );

const readers = new Map([
  trade(
    'placeOrder',
    ['PAYLOAD_TYPE_NEW_ORDER_REQ', ProtoOrvoNewOrderReq],
    (dealer, request) => dealer.place(request),
    groupReply,
  ),
  trade(
    'modifyOrder',
    ['PAYLOAD_TYPE_MODIFY_ORDER_REQ', ProtoOrvoModifyOrderReq],
    (dealer, { order }) => dealer.modify(order),
    orderReply,
  ),
  trade(
    'protectOrder',
    ['PAYLOAD_TYPE_PROTECT_ORDER_REQ', ProtoOrvoProtectOrderReq],
    (dealer, { order, stopLoss, takeProfit }) => dealer.modify(order, { stopLoss, takeProfit }),
    groupReply,
  ),
  trade(
    'cancelOrder',
    ['PAYLOAD_TYPE_CANCEL_ORDER_REQ', ProtoOrvoCancelOrderReq],
    (dealer, { orderCode }) => dealer.cancel(orderCode),
    orderReply,
  ),
  trade(
    'closePosition',
    ['PAYLOAD_TYPE_CLOSE_POSITION_REQ', ProtoOrvoClosePositionReq],
    (dealer, request) => dealer.close(request),
    (_, clientMsgId, request) =>
      envelope('PAYLOAD_TYPE_CLOSE_POSITION_RES', ProtoOrvoClosePositionRes, request, clientMsgId),
  ),
]);

/** A browser sends a request again so soon after its connection was cut. Whoever comes later has been told. */
const RESEND_MS = 250;

/** The calls that change a book. Each is carried out once, however often it arrives, and is written down. */
export class TradingCalls {
  private readonly desk: Desk;
  private readonly faults: Faults;
  private ledger: LedgerEntry[] = [];
  /** By caller and `clientMsgId`. A browser sends a request again unasked when its connection is cut. */
  private readonly answers = new Map<string, { answer: TradingAnswer; time: number }>();

  constructor({ desk, faults }: { desk: Desk; faults: Faults }) {
    this.desk = desk;
    this.faults = faults;
  }

  readLedger(accountId: string): LedgerEntry[] {
    return this.ledger.filter(({ fields }) => fields.accountId === accountId);
  }

  clearLedger(accountId: string): void {
    this.ledger = this.ledger.filter(({ fields }) => fields.accountId !== accountId);
  }

  knows(payloadType: ProtoOrvoPayloadType): boolean {
    return readers.has(payloadType);
  }

  /** Undefined for a call of another kind. Throws when the request cannot be read. */
  answer(
    message: ProtoOrvoMessage,
    caller: Person | undefined,
    /** What the caller was told before the call came here. */
    earlierLoss?: Loss,
  ): TradingAnswer | undefined {
    const { payloadType, payload, clientMsgId } = message;
    const request = readers.get(payloadType)?.(payload);
    if (!request) return undefined;
    const deliverAfterMs = this.faults.take('deliverNextAfterMs');
    if (deliverAfterMs) {
      setTimeout(() => this.answer(message, caller, '504'), deliverAfterMs).unref();
      return { loss: '504' };
    }
    const closeAfterMs = request.call === 'closePosition' && this.faults.take('closeNextAfterMs');
    if (closeAfterMs) {
      setTimeout(() => this.answer(message, caller), closeAfterMs).unref();
      return { reply: request.reply({ orders: [] }, clientMsgId) };
    }
    const key = `${caller?.identity} ${clientMsgId}`;
    const { answer, ...result } = this.repeat(key) ?? this.carryOut(request, clientMsgId, caller);
    // What was refused has changed nothing, and may be asked for again.
    if (caller && clientMsgId && result.outcome !== 'repeated' && result.outcome !== 'refused') {
      this.answers.set(key, { answer, time: performance.now() });
    }
    this.ledger.push({
      clientMsgId,
      call: request.call,
      fields: request.fields,
      ...result,
      loss: answer.loss ?? earlierLoss,
    });
    return answer;
  }

  /** What a known request gets. Only what a browser sends again unasked is lost again. */
  private repeat(key: string): { answer: TradingAnswer; outcome: 'repeated' | 'lost' } | undefined {
    const { answer, time } = this.answers.get(key) ?? {};
    if (!answer || time === undefined) return undefined;
    const isResend = answer.loss === 'cut' && performance.now() - time < RESEND_MS;
    if (isResend) return { answer, outcome: answer.reply ? 'repeated' : 'lost' };
    return answer.reply && { answer: { reply: answer.reply }, outcome: 'repeated' };
  }

  private carryOut(
    { fields, deal, reply }: ReadRequest,
    clientMsgId: string,
    caller: Person | undefined,
  ): { answer: TradingAnswer } & Pick<LedgerEntry, 'outcome' | 'reason' | 'errorCode' | 'orderIds'> {
    const lostRequest = this.faults.take('loseNextRequest');
    if (lostRequest) return { answer: { loss: lostRequest }, outcome: 'lost' };
    const loss = this.faults.take('loseNextReply');
    try {
      checkRateLimit(this.faults);
      const fault = this.faults.take('nextCallError');
      if (fault !== undefined) throw new ConnectorError(fault, 'The sandbox was asked to fail this call');
      const done = this.desk.deal(findOwnAccount(caller, fields.accountId), deal);
      const told = { ...done, orders: renumber(done.orders, this.faults.inForce.replyIds) };
      const answer = { reply: reply(told, clientMsgId), loss };
      return {
        answer,
        outcome: done.rejection ? 'rejected' : 'executed',
        reason: done.rejection?.explanation,
        orderIds: done.orders.map(({ orderId }) => orderId),
      };
    } catch (error) {
      const answer = { reply: errorEnvelope(error, clientMsgId), loss };
      const { code, message } = error as ConnectorError;
      return { answer, outcome: 'refused', reason: message, errorCode: code };
    }
  }
}
