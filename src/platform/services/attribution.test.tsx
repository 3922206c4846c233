import { beforeEach, expect, it, vi } from 'vitest';

type Report = { status: string; type?: string; deepLinkStatus?: string; data: unknown };

const phone = vi.hoisted(() => ({ isIOS: false, launchLink: '', loads: 0 }));

/** What the app has asked the library to tell it, by the name of the call. */
const sdk = vi.hoisted(() => {
  const listeners: Record<string, (report: unknown) => void> = {};
  const listen = (name: string) => (listener: (report: unknown) => void) => {
    if (listeners[name]) throw new Error(`${name} has a second listener, and every report would come twice`);
    listeners[name] = listener;
  };
  const names = ['DeepLink', 'InstallConversionData', 'InstallConversionFailure', 'AppOpenAttribution'];
  return {
    listeners,
    ...Object.fromEntries([...names, 'AttributionFailure'].map((name) => [`on${name}`, listen(name)])),
    setAdditionalData: vi.fn(),
    initSdk: vi.fn(async () => 'Success'),
    performOnAppAttribution: vi.fn(),
  };
});

vi.mock('#/platform/device/isIOS', () => ({ isIOS: () => phone.isIOS }));
vi.mock('expo-linking', () => ({ getLinkingURL: () => phone.launchLink, clearInitialURL: () => {} }));

const OPTIONS = { isDebug: false, onInstallConversionDataListener: true, onDeepLinkListener: true };

/** With its ending the name means the phones' variant. */
const load = async (changes: Partial<typeof phone> = {}) => {
  Object.assign(phone, { isIOS: false, launchLink: '', loads: 0 }, changes);
  for (const name of Object.keys(sdk.listeners)) delete sdk.listeners[name];
  vi.resetModules();
  vi.doMock('react-native-appsflyer', () => {
    phone.loads += 1;
    return { default: sdk };
  });
  return (await import('./attribution.ts')).attribution;
};

beforeEach(() => {
  vi.clearAllMocks();
  vi.stubGlobal('requestIdleCallback', (run: () => void) => setTimeout(run));
});

it.each([
  ['Android without a key', false, undefined, undefined, 0],
  ['Android', false, 'key', undefined, 1],
  ['an iPhone without an id of the app', true, 'key', undefined, 0],
  ['an iPhone', true, 'key', 'id1', 1],
])('%s', async (_, isIOS, devKey, appId, loads) => {
  const attribution = await load({ isIOS });
  attribution.setAdditionalData({ version: '1.2.3' });
  await attribution.start({ ...OPTIONS, devKey, appId });
  expect(phone.loads).toBe(loads);
  expect(sdk.initSdk).toHaveBeenCalledTimes(loads);
  if (loads > 0) expect(sdk.setAdditionalData.mock.lastCall?.[0]).toEqual({ version: '1.2.3' });
});

it('gives each report to all listeners once, and no failure for a campaign', async () => {
  const attribution = await load();
  const heard: unknown[] = [];
  for (const name of ['one', 'two']) attribution.onDeepLink((report) => heard.push([name, report]));
  attribution.onInstallConversionData((report) => heard.push(report));
  attribution.onInstallConversionFailure((report) => heard.push(['no install', report]));
  attribution.onAttributionFailure((report) => heard.push(['no link', report]));
  await attribution.start({ ...OPTIONS, devKey: 'key', appId: undefined });
  await attribution.start({ ...OPTIONS, devKey: 'key', appId: undefined });
  const hear = (name: string, report: Report) => {
    heard.length = 0;
    sdk.listeners[name]!(report);
    return [...heard];
  };

  const link = { deepLinkStatus: 'FOUND', data: { campaign: 'spring' } };
  expect(hear('DeepLink', { status: 'success', ...link })).toEqual([
    ['one', link],
    ['two', link],
  ]);
  expect(hear('DeepLink', { status: 'failure', deepLinkStatus: 'ERROR', data: 'TIMEOUT' })).toEqual([
    ['no link', 'TIMEOUT'],
  ]);
  expect(hear('InstallConversionData', { status: 'success', data: { is_first_launch: 'true' } })).toEqual([
    { status: 'success', data: { is_first_launch: true } },
  ]);
  const failure = { status: 'failure', data: 'no network' };
  expect(hear('InstallConversionData', failure)).toEqual([['no install', failure]]);
});

it.each([
  ['an iPhone', true, 'zelvarin://?af_deeplink=true', 1],
  ["another app's link", true, 'zelvarin://Portfolio', 0],
  ['Android, whose library finds the link by itself', false, 'zelvarin://?af_deeplink=true', 0],
])('a campaign link starts the app: %s', async (_, isIOS, launchLink, times) => {
  const attribution = await load({ isIOS, launchLink });
  await attribution.start({ ...OPTIONS, devKey: 'key', appId: 'id1' });
  // The screens are built anew.
  await attribution.start({ ...OPTIONS, devKey: 'key', appId: 'id1' });
  expect(sdk.performOnAppAttribution).toHaveBeenCalledTimes(times);
});
