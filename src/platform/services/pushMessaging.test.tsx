/*
 * Checks push messaging in a browser against a fake event stream and a permission that the test
 * changes at will. The first test walks one module through its states in order, and each step
 * relies on the streams opened before it. The second loads the module anew, to tell what lives in
 * memory from what the session storage keeps.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { pushMessaging } from './pushMessaging';

const streams: FakeEventSource[] = [];

class FakeEventSource {
  static readonly CLOSED = 2;
  readyState = 1;
  onmessage: (event: { data: string }) => void = () => {};
  readonly address: string;

  constructor(url: URL) {
    this.address = url.href;
    streams.push(this);
  }

  close() {
    this.readyState = FakeEventSource.CLOSED;
  }
}

/**
 * One object that stays in place: the code reads its permission anew at each call, so a changed
 * field is enough.
 */
const browser = { permission: 'default' };

beforeAll(() => {
  vi.stubGlobal('EventSource', FakeEventSource);
  vi.stubGlobal('Notification', browser);
});
afterAll(() => {
  vi.unstubAllGlobals();
});

it('connects only once it may, and reads what is a message', async () => {
  const listener = vi.fn();
  pushMessaging.onForegroundMessage(listener);
  browser.permission = 'granted';
  await pushMessaging.getPermission();
  // Permission alone opens nothing: without a configured address there is neither a stream nor a
  // token.
  expect([streams.length, await pushMessaging.getToken()]).toEqual([0, undefined]);

  pushMessaging.configure('https://push.test/stream?region=eu');
  browser.permission = 'default';
  await pushMessaging.getPermission();
  expect(streams).toHaveLength(0);

  browser.permission = 'granted';
  await pushMessaging.getPermission();
  // The second call finds the stream still open and must not add another.
  await pushMessaging.getPermission();
  const token = await pushMessaging.getToken();
  expect(token).toMatch(/^[\da-f-]{36}$/);
  expect(streams.map(({ address }) => address)).toEqual([
    `https://push.test/stream?region=eu&token=${token}`,
  ]);

  // The first is no JSON, `null` passes for an object by its type, and the third is a mere string.
  // Only the last is reported.
  for (const data of ['{', 'null', '"text"', '{"id":"1"}']) streams[0]!.onmessage({ data });
  expect(listener.mock.calls).toEqual([[{ id: '1' }]]);

  // The server has refused the stream, and the browser does not try again by itself.
  streams[0]!.close();
  await pushMessaging.getPermission();
  expect(streams).toHaveLength(2);
  browser.permission = 'denied';
  await pushMessaging.getPermission();
  expect(streams[1]!.readyState).toBe(FakeEventSource.CLOSED);
  // The stream opens although permission is denied, and before the call returns, so nothing needs
  // to be awaited.
  pushMessaging.receiveInApp();
  expect(streams).toHaveLength(3);
});

it('has an address for each tab, which a reload keeps', async () => {
  const load = async () => {
    await new Promise((resolve) => setTimeout(resolve, 50));
    // A fresh module has no token in memory and must find it in the storage, as after a reload.
    vi.resetModules();
    const tab = (await import('./pushMessaging')).pushMessaging;
    tab.configure('https://push.test/stream');
    return tab.getToken();
  };
  const token = await load();
  expect(await load()).toBe(token);
  sessionStorage.clear();
  expect(await load()).not.toBe(token);
});
