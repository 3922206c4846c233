import type {
  ProtoOrvoCancelOrderReq,
  ProtoOrvoClosePositionReq,
  ProtoOrvoModifyOrderReq,
  ProtoOrvoNewOrderReq,
  ProtoOrvoOrderGroupRes,
  ProtoOrvoOrderRes,
  ProtoOrvoProtectOrderReq,
} from '#/protocol/generated/orders';

export type TradeRequests = {
  placeOrder: ProtoOrvoNewOrderReq;
  modifyOrder: ProtoOrvoModifyOrderReq;
  protectOrder: ProtoOrvoProtectOrderReq;
  cancelOrder: ProtoOrvoCancelOrderReq;
  closePosition: ProtoOrvoClosePositionReq;
};

export type TradeMethod = keyof TradeRequests;

/** What the replies have in common. */
export type TradeReply = Partial<ProtoOrvoOrderRes & ProtoOrvoOrderGroupRes>;

/** A call that moves money, as it goes over the wire. */
export type TradeCall = {
  [Method in TradeMethod]: {
    readonly method: Method;
    readonly request: TradeRequests[Method];
    /** What the user has entered, in place of those fields that have followed the market since. */
    readonly entered?: object;
  };
}[TradeMethod];

/**
 * Sends the call, once, and resolves when it is known that the connector has it, even if the reply was lost. The id
 * names the call to the connector, which carries out none twice.
 */
export type TradeFollower = (
  call: TradeCall,
  send: (clientMsgId: string) => Promise<object>,
) => Promise<void>;
