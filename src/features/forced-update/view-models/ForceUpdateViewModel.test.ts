/*
 * Runs the view model with the real service and a real key-value store; only the reply, the app
 * data and the opening of links are replaced. The first table checks the judgement and what is
 * left in storage after init, the second which store link a press opens.
 */
import { expect, it, vi } from 'vitest';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { openLink } from '#/platform/web-pages/openLink';
import { MmkvStorage } from '#/state/MmkvStorage';
import { FakeAppDataProvider } from '../../../../test/doubles/FakeAppDataProvider';
import { BffForceUpdateService } from '../stores/BffForceUpdateService';

vi.mock('#/platform/web-pages/openLink', () => ({ openLink: vi.fn(async () => {}) }));

type Start = { build: number; stored?: number; reply: () => Promise<{ minVersionCode: unknown }> };

const start = async ({ build, stored, reply }: Start) => {
  // Imported here and not at the top, so that a mock of phoneMarket registered just before is the
  // one that the view model gets.
  const { ForceUpdateViewModel } = await import('./ForceUpdateViewModel');
  const storage = new MmkvStorage<number>({ instance: openKeyValueStore('min-version'), key: 'min-version' });
  // Written in every case, also as undefined, because all of them open the store under the same
  // name and key.
  storage.setSync(stored);
  const appDataProvider = new FakeAppDataProvider();
  appDataProvider.getCurrentBuildNumber = async () => build;
  const service = new BffForceUpdateService({ getMinAppVersion: reply });
  const viewModel = new ForceUpdateViewModel({ service, storage, appDataProvider });
  await viewModel.init();
  return { viewModel, storage };
};

const offline = () => Promise.reject(new Error('offline'));
const minimum = (minVersionCode: unknown) => async () => ({ minVersionCode });

// The last two columns are the judgement and the number left in storage. In the last case the
// service throws on the text '1', so 121 stays and build 120 is still below it. Build 0 counts as
// unknown, so it is not retired although 0 is less than 121.
it.each([
  ['retired while offline', { build: 120, stored: 121, reply: offline }, true, 121],
  ['retired just now', { build: 120, stored: 119, reply: minimum(121) }, true, 121],
  ['just new enough', { build: 121, reply: minimum(121) }, false, 121],
  ['allowed again', { build: 120, stored: 121, reply: minimum(120) }, false, 120],
  ['without a number', { build: 0, reply: minimum(121) }, false, 121],
  ['judged by a text', { build: 120, stored: 121, reply: minimum('1') }, true, 121],
])('a build that is %s', async (_, given, requiredUpdate, kept) => {
  const { viewModel, storage } = await start(given);
  expect(viewModel.requiredUpdate).toBe(requiredUpdate);
  expect(storage.getSync()).toBe(kept);
});

it.each([
  ['../logic/phoneMarket', 'google play'],
  ['../logic/phoneMarket.ios', 'app store'],
])('opens the store of the phone with %s', async (variant, link) => {
  // Without this the view model loaded by an earlier case would be reused, together with the
  // phoneMarket that it had imported.
  vi.resetModules();
  // Puts the variant of the case in the place of the plain path, which is the one that the view
  // model imports.
  vi.doMock('../logic/phoneMarket', () => vi.importActual(variant));
  const { viewModel } = await start({ build: 1, reply: minimum(2) });
  await viewModel.onPressUpdate();
  expect(openLink).toHaveBeenLastCalledWith(link);
});
