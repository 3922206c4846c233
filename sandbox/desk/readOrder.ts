/*
 * Checks a client's order request against a contract and turns it into the terms of an order.
 * Side, type and time in force are tested first, because the price and the expiry are then read
 * according to them. Whatever does not fit is thrown as a bad-request error, so a caller that gets
 * a result has a complete set of terms.
 */
import type { ProtoOrvoNewOrderReq } from '../../src/protocol/generated/orders.ts';
import { ConnectorError } from '../connector/envelope.ts';
import type { Contract } from './Contract.ts';
import { roundLots } from './money.ts';
import { BUY, DAY, GTC, GTD, LIMIT, MARKET, SELL, STOP, toSeconds } from './trades.ts';

type OrderRequest = Pick<
  ProtoOrvoNewOrderReq,
  'side' | 'type' | 'tif' | 'volume' | 'limitPrice' | 'stopPrice' | 'expireDate'
>;

/**
 * Returns the error instead of throwing it. Callers write `throw` themselves, which lets the
 * compiler see that the code ends there.
 */
export const badRequest = (description: string): ConnectorError =>
  new ConnectorError('ERROR_CODES_BAD_REQUEST', description);

/**
 * 0 passes, while a missing, negative, infinite or NaN value is refused.
 */
export const readAmount = (name: string, value: number | undefined): number => {
  if (value !== undefined && Number.isFinite(value) && value >= 0) return value;
  throw badRequest(`"${name}" is missing or no amount`);
};

/** One of the instrument's prices. 0 stands for none. */
export const readPrice = ({ instrument }: Contract, name: string, value: number | undefined): number => {
  const price = instrument.round(readAmount(name, value));
  // Refuses a price that rounding would change, rather than moving it silently. If the instrument
  // rounds to two decimals, 1.234 becomes 1.23 and the difference of 0.004 is too much; 1e-9 only
  // forgives floating-point noise.
  if (Math.abs(price - (value ?? 0)) > 1e-9) throw badRequest(`"${name}" is no price of the instrument`);
  return price;
};

const readOrderPrice = (contract: Contract, request: OrderRequest): number => {
  // A market order takes the contract's present opening price, and any price in the request is
  // ignored.
  if (request.type === MARKET) return contract.openingPrice(request.side);
  const name = request.type === LIMIT ? 'limitPrice' : 'stopPrice';
  // 0 means no price, which a limit or stop order cannot do without. Turned into undefined, it is
  // refused as missing instead of passing as an amount.
  return readPrice(contract, name, request[name] || undefined);
};

const readExpiry = ({ tif, expireDate = '' }: OrderRequest, now: number): number => {
  if (tif !== GTD) return 0;
  const expiry = toSeconds(Date.parse(expireDate));
  // Compares whole seconds with milliseconds. With `now` at 10,500, an expiry at 10,900 is cut to
  // 10 seconds, counts as 10,000 and is refused. A date that cannot be parsed gives NaN, which
  // fails the comparison and is refused as well.
  if (expiry * 1000 > now) return expiry;
  throw badRequest('"expireDate" is missing or has passed');
};

/** The terms that a request gives an order. One that makes no sense is refused with an error. */
export const readOrder = (contract: Contract, request: OrderRequest, now: number) => {
  const { side, type, tif } = request;
  if (side !== BUY && side !== SELL) throw badRequest('"side" is missing');
  if (type !== MARKET && type !== LIMIT && type !== STOP) throw badRequest('"type" is missing');
  if (tif !== GTC && tif !== GTD && tif !== DAY) throw badRequest('"tif" must be DAY, GTC or GTD');
  return {
    symbol: contract.instrument.name,
    side,
    type,
    tif,
    volume: roundLots(readAmount('volume', request.volume)),
    price: readOrderPrice(contract, request),
    expiryDate: readExpiry(request, now),
  };
};
