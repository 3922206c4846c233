/*
 * Runs the phones' connection against a local sandbox server, with React Native mocked and its
 * request class replaced by one built on Node's. The SDK opens its stream through that class,
 * which notes each request in `sent`, while `post` changes flags or faults on the server directly
 * and leaves no trace there. Every case gets a fresh server, client and list.
 */
import { type ClientRequest, request } from 'node:http';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { type RunningSandbox, startSandbox } from '../../../sandbox/startSandbox';
import { env } from '../config/env';
// With its ending the name means the phones' variant.
import { connectToFlagService } from './connectToFlagService.ts';
import { FlagClient } from './FlagClient';

// `AppState` has to be active, for in the background the SDK ends `identify` without having asked.
vi.mock('react-native', () => ({
  AppState: { currentState: 'active', addEventListener: () => {} },
  NativeModules: {},
  Platform: {
    OS: 'android',
    constants: { Manufacturer: 'maker', Model: 'model' },
    select: (choices: Record<string, unknown>) => choices.android ?? choices.default,
  },
}));

let sent: { method: string; address: string; body?: string }[];

/** As much of a phone's request as the SDK's stream uses. */
class StreamingRequest {
  static readonly LOADING = 3;
  static readonly DONE = 4;
  readyState = 0;
  status = 0;
  responseText = '';
  onprogress = () => {};
  onreadystatechange = () => {};
  private request?: ClientRequest;

  open(method: string, address: string) {
    sent.push({ method, address });
    this.responseText = '';
    // Nothing goes out until `send` ends the request, which leaves time for `setRequestHeader` to
    // add headers.
    this.request = request(address, { method }, (reply) => {
      this.status = reply.statusCode ?? 0;
      reply.on('data', (text) => {
        this.readyState = StreamingRequest.LOADING;
        // The text grows for as long as the reply runs, as with a real XMLHttpRequest, so its
        // reader has to remember how far it got.
        this.responseText += text;
        this.onprogress();
      });
      reply.on('end', () => {
        this.readyState = StreamingRequest.DONE;
        this.onreadystatechange();
      });
    }).on('error', () => {});
  }

  setRequestHeader(name: string, value: string) {
    this.request?.setHeader(name, value);
  }

  send(body: string) {
    sent.at(-1)!.body = body;
    this.request?.end(body);
  }

  abort() {
    this.request?.destroy();
  }
}

const user = { kind: 'user', key: '4711' };
let sandbox: RunningSandbox;
let client: FlagClient;

const post = (path: string, body: object) =>
  new Promise((resolve) => {
    const options = { method: 'POST', headers: { 'Content-Type': 'application/json' } };
    request(`${sandbox.address}${path}`, options, resolve).end(JSON.stringify(body));
  });

beforeEach(async () => {
  sent = [];
  vi.stubGlobal('XMLHttpRequest', StreamingRequest);
  sandbox = await startSandbox();
  // The address is known only once the sandbox runs, and the connection reads `env` when it is
  // made, so these settings come in between.
  env.FLAGS_ADDRESS = `${sandbox.address}/flags`;
  env.LAUNCH_DARKLY_MOBILE_KEY = 'sandbox';
  env.FEATURE_FLAGS_REFRESH_INTERVAL_MS = '60000';
  client = new FlagClient(connectToFlagService);
});

afterEach(async () => {
  client.close();
  await sandbox.close();
});

it('a phone gets its flags and their changes on one stream, whose address names nobody', async () => {
  await client.identify(user);
  expect(client.allFlags()).toMatchObject({ LOGIN_FROM_MOBILE_2026_02: true });
  await post('/flags', { LOGIN_FROM_MOBILE_2026_02: false });
  await vi.waitFor(() => expect(client.allFlags()).toMatchObject({ LOGIN_FROM_MOBILE_2026_02: false }));
  // The list must match in length too, so this one request brought both the first flags and the
  // change.
  expect(sent).toMatchObject([{ method: 'REPORT', address: `${sandbox.address}/flags/meval` }]);
  expect(JSON.parse(sent[0]!.body!)).toMatchObject({
    user: { key: '4711' },
    ld_device: { key: openKeyValueStore('flag-sdk').get('LaunchDarkly_ContextKeys_ld_device') },
  });
});

it('a phone learns of a 502 at once, and gets its flags when that is over', { timeout: 15_000 }, async () => {
  await post('/sandbox/faults', { http502: true });
  await expect(client.identify(user)).rejects.toThrow('The flag service failed');
  await post('/sandbox/faults', { http502: false });
  // Ten seconds leave the SDK time to try again by itself. The case's own limit of 15 seconds has
  // to stay above this wait.
  await vi.waitFor(() => expect(client.allFlags()).toHaveProperty('LOGIN_FROM_MOBILE_2026_02'), 10_000);
});
