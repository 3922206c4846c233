import type { BuildEnvironment } from '../environments/buildEnvironment.ts';
import { describeCall } from '../src/network/connector/describeCall.ts';
import { ProtoOrvoMessage, ProtoOrvoPayloadType } from '../src/protocol/generated/envelope.ts';
import { ProtoOrvoSymbolListReq, ProtoOrvoSymbolTreeReq } from '../src/protocol/generated/instruments.ts';

/** The page puts a new id in its place. It is as long as one, for an envelope holds the length of its id. */
const TRACE_ID = 'xxxxxxxx-xxxx-xxxx-xxxx-xxxxxxxxxxxx';

/** Less than the app's own patience with flags and regions, which therefore still holds. */
const SHORT_LIFE_MS = 4000;
/** On a slow line it shares the way with the scripts, and what has travelled by then would travel again. */
const CATALOGUE_LIFE_MS = 30_000;

type EarlyRequest = {
  method: string;
  address: string;
  headers?: Record<string, string>;
  /** One character a byte. */
  body?: string;
  /** What the app must ask, beside method and address, to be given the answer. */
  question?: string;
  /** After so long the request is given up, and its answer forgotten. */
  lifeMs: number;
};

const toCall = (address: string, payloadType: ProtoOrvoPayloadType, payload: Uint8Array): EarlyRequest => {
  const message = { payloadType, payload, clientMsgId: TRACE_ID };
  return {
    method: 'POST',
    address,
    headers: { 'Content-Type': 'application/x-protobuf', 'x-trace-id': TRACE_ID },
    body: String.fromCharCode(...ProtoOrvoMessage.encode(message).finish()),
    question: describeCall(message),
    lifeMs: CATALOGUE_LIFE_MS,
  };
};

const listCatalogueCalls = ({ ANONYMOUS_ORVO_CONNECTOR_ADDRESS: address }: BuildEnvironment) => {
  if (!address) return [];
  const tree = ProtoOrvoSymbolTreeReq.encode({ accountId: '' }).finish();
  const list = ProtoOrvoSymbolListReq.encode({ accountId: '', symbols: [], types: [], version: 1 }).finish();
  return [
    toCall(address, ProtoOrvoPayloadType.PAYLOAD_TYPE_SYMBOL_TREE_REQ, tree),
    toCall(address, ProtoOrvoPayloadType.PAYLOAD_TYPE_SYMBOL_LIST_REQ, list),
  ];
};

const listFlagRequests = (settings: BuildEnvironment): EarlyRequest[] => {
  const { FLAGS_ADDRESS, LAUNCH_DARKLY_CLIENT_SIDE_ID: id, APP_VERSION, APP_BUILD_NUMBER } = settings;
  if (!FLAGS_ADDRESS || !id) return [];
  const custom = { nativeVersion: APP_VERSION, nativeBuildNumber: APP_BUILD_NUMBER };
  const body = JSON.stringify({ kind: 'guest', key: 'guest', custom });
  const address = `${FLAGS_ADDRESS}/sdk/evalx/${id}/context`;
  const headers = { 'Content-Type': 'application/json' };
  return [{ method: 'REPORT', address, headers, body, question: body, lifeMs: SHORT_LIFE_MS }];
};

const listRegionRequests = ({ KELVO_CONFIG_API_URL: address, APP_ENV }: BuildEnvironment): EarlyRequest[] =>
  address ? [{ method: 'GET', address: `${address}?env=${APP_ENV}`, lifeMs: SHORT_LIFE_MS }] : [];

/**
 * What a guest's very first screen waits for, so that the page can ask while the scripts are still on their way.
 * Should the app come to ask differently, it takes no such answer, and a journey finds the request made twice.
 */
export const listEarlyRequests = (settings: BuildEnvironment): EarlyRequest[] => [
  ...listRegionRequests(settings),
  ...listFlagRequests(settings),
  ...listCatalogueCalls(settings),
];
