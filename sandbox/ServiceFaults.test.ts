import { afterEach, expect, test } from 'vitest';
import { deskControls } from '../test/deskControls.ts';
import { type RunningSandbox, startSandbox } from './startSandbox.ts';

let sandbox: RunningSandbox;
afterEach(() => sandbox.close());

test('one service fails, is slow or cut, and the others answer', async () => {
  sandbox = await startSandbox();
  const { disturbServices } = deskControls(() => sandbox.address);
  const ask = async (path: string, variant = 'guest') => {
    const options = { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: '["EURUSD"]' };
    const reply = await fetch(`${sandbox.address}/bff/v1/intelligence/${variant}/${path}`, options).catch(
      () => undefined,
    );
    return reply?.status ?? 'cut';
  };
  await disturbServices({ trending: { status: 503 }, relevant_symbols: { lateMs: 150, times: 1 } });
  expect([await ask('trending'), await ask('trending?period=1_hour', 'user')]).toEqual([503, 503]);
  const started = performance.now();
  expect([await ask('relevant_symbols'), performance.now() - started >= 149]).toEqual([200, true]);
  expect(await (await fetch(`${sandbox.address}/sandbox`)).json()).toMatchObject({
    faults: { services: { trending: { status: 503 } } },
  });

  await disturbServices({ trending: false, 'watchlist/top_gainers': { cut: true } });
  expect([await ask('trending'), await ask('watchlist/top_gainers')]).toEqual([200, 'cut']);
  expect(await ask('watchlist/top_losers')).toBe(200);
  await expect(disturbServices({ trendy: {} } as object)).rejects.toThrow('relevant_symbols, trending');
});

test.each(['502', 'cut'] as const)(
  'a registration is made although its reply is lost: %s',
  async (lostReply) => {
    sandbox = await startSandbox();
    const { disturbServices } = deskControls(() => sandbox.address);
    await disturbServices({ 'orvo/users/register': { lostReply, method: 'POST', times: 1 } });
    const form = {
      ...{ username: 'zara@test.example', password: 'Secret-123', firstName: 'Zara', lastName: 'Nkosi' },
      ...{ country: 'ZA', legalEntity: 'individual', phone: '+27825550101', dateOfBirth: '1991-04-02' },
    };
    const ask = async (method: string) => {
      const options = { method, headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(form) };
      const address = `${sandbox.address}/client-area/orvo/users/register`;
      const reply = await fetch(address, method === 'GET' ? {} : options).catch(() => undefined);
      return reply?.status ?? 'cut';
    };
    expect(await ask('GET')).toBe(200);
    expect(await ask('POST')).toBe(lostReply === 'cut' ? 'cut' : 502);
    expect((await fetch(`${sandbox.address}/sandbox/people/zara@test.example`)).status).toBe(200);
    expect(await ask('POST')).toBe(200);
  },
);
