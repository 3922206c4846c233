import type {
  ProtoOrvoCancelOrderReq,
  ProtoOrvoClosePositionReq,
  ProtoOrvoModifyOrderReq,
  ProtoOrvoNewOrderReq,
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

export type TradeDetails = {
  /** What the user has entered, in place of those fields that have followed the market since. */
  readonly entered?: object;
  /** The call had failed, and nobody knew its outcome. Now it is known that it was carried out. */
  readonly onLateSuccess?: () => void;
};

/** A call that moves money, as it goes over the wire. */
export type TradeCall = {
  [Method in TradeMethod]: TradeDetails & {
    readonly method: Method;
    readonly request: TradeRequests[Method];
  };
}[TradeMethod];

/**
 * Sends the call, once, and resolves when it is known that the connector has it, even if the reply was lost. The id
 * names the call to the connector, which carries out none twice.
 */
export type TradeFollower = (
  call: TradeCall,
  send: (clientMsgId: string) => Promise<unknown>,
) => Promise<void>;
