/*
 * Carries the app's traffic out of the phone: HTTP requests, web sockets, the state of the network
 * and links to other apps. A request goes through `Networking.sendRequest` to `send`, which starts
 * it at the host and turns the host's callbacks into the events that React Native listens for.
 * `underWay` holds what stops each request, so an answer, a timeout and an abort share one way to
 * clean up. Opened links and intents are written to `device.opened`.
 */
import { describeNetwork } from '../../describeNetwork.ts';
import type { Props } from '../../View.ts';
import { emit } from '../emit.ts';
import { device, host, isIos } from '../host.ts';

type Body = { string?: string; base64?: string };
type Query = {
  method: string;
  url: string;
  headers: Record<string, string>;
  data: Body;
  responseType: 'text' | 'base64';
  incrementalUpdates?: boolean;
  timeout?: number;
};

/**
 * By request id, what cancels the timer and stops the host's request. An entry is removed as soon
 * as it has run.
 */
const underWay = new Map<number, () => void>();
/**
 * Counts the ids on an iPhone, where the native side gives them out, starting at 1. On Android the
 * caller brings its own id.
 */
let lastRequest = 0;

const send = (id: number, query: Query): void => {
  const { method, url, headers, data, responseType, incrementalUpdates, timeout } = query;
  // The request's id goes first in each event, since the app tells its requests apart by it.
  const tell = (event: string, ...values: unknown[]) => emit(event, [id, ...values]);
  const isText = responseType === 'text';
  const toData = (bytes: Uint8Array) => host.decode(bytes, isText ? 'utf-8' : 'base64', false);
  const parts: Uint8Array[] = [];
  // Cleans up before it tells the app, so the timer is gone by the time the app hears of the end.
  const end = (error = '', isLate = false) => {
    underWay.get(id)?.();
    underWay.delete(id);
    tell('didCompleteNetworkResponse', error, isLate);
  };
  const stop = host.request(
    { method, url, headers, body: data.base64 === undefined ? data.string : toBytes(data.base64) },
    {
      onHead: (head) =>
        tell('didReceiveNetworkResponse', head.status, Object.fromEntries([...head.headers]), head.url),
      onPart: (bytes) => {
        // Text that the app wants bit by bit is passed on at once and not kept, so `parts` stays
        // empty and the end brings no second copy of it.
        if (isText && incrementalUpdates) tell('didReceiveNetworkIncrementalData', toData(bytes), 0, 0);
        else parts.push(bytes);
      },
      onEnd: (error) => {
        // Data must come before the completion event. The parts are joined before decoding,
        // because a character of several bytes, or a group in base64, may be split between two
        // parts.
        if (!error && parts.length > 0) tell('didReceiveNetworkData', toData(host.join(parts)));
        end(error);
      },
    },
  );
  // A timeout of 0 or none sets no timer.
  const timer = timeout ? host.after(timeout, () => end('The request timed out.', true)) : 0;
  underWay.set(id, () => {
    host.cancel(timer);
    stop();
  });
};

/**
 * `atob` gives one character for each byte, with codes from 0 to 255, so each code is the byte
 * itself.
 */
const toBytes = (base64: string): Uint8Array =>
  Uint8Array.from(host.atob(base64), (sign) => sign.charCodeAt(0));

const Networking = {
  sendRequest: isIos
    ? (query: Query, started: (id: number) => void) => {
        lastRequest += 1;
        // The app must learn the id before the request starts, or it could not match the first
        // events to it.
        started(lastRequest);
        send(lastRequest, { ...query, headers: query.headers ?? {}, data: query.data ?? {} });
      }
    : (
        method: string,
        url: string,
        id: number,
        headers: [string, string][],
        data: Body,
        responseType: Query['responseType'],
        incrementalUpdates: boolean,
        timeout: number,
      ) => {
        const query = { method, url, data: data ?? {}, responseType, incrementalUpdates, timeout };
        // Android passes headers as pairs. Of two pairs with the same name the later one stays.
        send(id, { ...query, headers: Object.fromEntries(headers) });
      },
  abortRequest: (id: number) => {
    // An abort sends no completion event. For an id that has ended or is unknown nothing happens.
    underWay.get(id)?.();
    underWay.delete(id);
  },
};

const links = {
  getInitialURL: async () => device.launchLink,
  canOpenURL: async () => true,
  openURL: async (link: string) => {
    device.opened.push(link);
    return true;
  },
  openSettings: async () => {
    device.opened.push('settings:');
  },
};

/** What leads out of the phone. */
export const networkModules = {
  Networking,
  WebSocketModule: {
    connect: (url: string, protocols: string[] | null, options: { headers?: Props } | null, id: number) =>
      host.sockets.connect(id, url, protocols ?? [], options?.headers ?? {}),
    send: (text: string, id: number) => host.sockets.send(id, text),
    sendBinary: (base64: string, id: number) => host.sockets.send(id, toBytes(base64)),
    ping: () => {},
    close: (code: number, reason: string, id: number) => host.sockets.close(id, code, reason),
  },
  BlobModule: {
    getConstants: () => ({ BLOB_URI_SCHEME: 'blob', BLOB_URI_HOST: null }),
    addNetworkingHandler: () => {},
    addWebSocketHandler: () => {},
    removeWebSocketHandler: () => {},
  },
  RNCNetInfo: {
    getCurrentState: async () => describeNetwork(device),
    configure: () => {},
  },
  LinkingManager: links,
  IntentAndroid: {
    ...links,
    sendIntent: async (action: string) => {
      device.opened.push(`intent:${action}`);
    },
  },
};
