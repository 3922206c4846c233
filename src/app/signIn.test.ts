import { when } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { openCompleteSocialRegistration } from '#/features/client-area/logic/socialRegistration';
import { env } from '#/network/config/env';
import { unsupportedBrowserActions } from '#/network/status/unsupportedBrowserState';
import { getSystemBarStyleDepth } from '#/platform/device/systemBars.node';
import { setBrowserUser } from '#/platform/web-pages/inAppBrowser.node';
import { openFromOutside } from '#/platform/web-pages/incomingLinks.node';
import { setRootStore } from '#/root/getRootStore';
import { type RunningSandbox, startSandbox } from '../../sandbox/startSandbox';
import { pointAppAt } from '../../test/pointAppAt';
import { RootStore } from './RootStore';

let sandbox: RunningSandbox;
let app: RootStore;
let visited: string[] = [];

/** Fills in the form of the page that has opened, and goes where that leads. */
const visitAs = (person: object) =>
  setBrowserUser(async (address, returnPrefix) => {
    const page = new URL(address);
    visited.push(page.href);
    const reply = await fetch(`${page.origin}${page.pathname}`, {
      method: 'POST',
      redirect: 'manual',
      body: new URLSearchParams({ ...Object.fromEntries(page.searchParams), ...person }),
    });
    const url = reply.headers.get('location') ?? /returnAddress = "([^"]+)"/.exec(await reply.text())?.[1];
    return url?.startsWith(returnPrefix) ? { type: 'success', url } : { type: 'cancel' };
  });

const ann = { username: 'ann@sandbox.test', password: 'sandbox' };

beforeEach(async () => {
  visited = [];
  sandbox = await startSandbox();
  pointAppAt(sandbox);
  // Here one logs in on the provider's page, not on the app's own screens.
  await fetch(`${sandbox.address}/flags`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ LOGIN_FROM_MOBILE_2026_02: false }),
  });
  app = new RootStore();
  setRootStore(app);
  app.initializer.start();
  await when(() => !app.authStore.isLoading);
});

afterEach(async () => {
  setBrowserUser(undefined);
  unsupportedBrowserActions.setIsBrowserUnsupported(false);
  await app.authStore.clearSession();
  app.initializer.clear();
  app.networkStore.connectorWebSocketClient.disconnect();
  await sandbox.close();
});

describe("the identity provider's page", () => {
  it('signs somebody in, and somebody who gives up stays a guest', async () => {
    visitAs({ ...ann, password: 'wrong' });
    await app.authStore.loginWithAuth0Webview();
    expect([app.authStore.isAuthorized, getSystemBarStyleDepth()]).toEqual([false, 0]);
    visitAs(ann);
    await app.authStore.loginWithAuth0Webview({ loginHint: 'ann@sandbox.test' });
    expect([app.authStore.isAuthorized, getSystemBarStyleDepth()]).toEqual([true, 0]);
    expect(Object.fromEntries(new URL(visited[1]!).searchParams)).toMatchObject({
      prompt: 'login',
      login_hint: 'ann@sandbox.test',
      sca_origin: sandbox.address,
      code_challenge_method: 'S256',
    });
    // What could be guessed from the last visit would protect nothing.
    for (const name of ['state', 'code_challenge']) {
      expect(new Set(visited.map((address) => new URL(address).searchParams.get(name))).size).toBe(2);
    }
  });

  it('takes no answer that it did not ask for', async () => {
    // The code is a good one, so only the state tells this answer from the right one.
    visitAs({ ...ann, state: 'of somebody else' });
    await app.authStore.loginWithAuth0Webview();
    expect(app.authStore.isAuthorized).toBe(false);
  });

  it('a phone without a browser for it says so', async () => {
    expect(await app.authStore.loginWithSocial('apple')).toEqual({ type: 'unavailable' });
    expect(unsupportedBrowserActions.getIsBrowserUnsupported()).toBe(true);
  });
});

describe('a social identity without a user in the client area', () => {
  beforeEach(async () => {
    visitAs({ username: 'gus@sandbox.test' });
    expect(await app.authStore.loginWithSocial('google-oauth2')).toEqual({ type: 'success' });
  });

  it('finishes the registration before anything else, and is then a user', async () => {
    expect([app.registrationStatusStore.isPending, app.registrationStatusStore.needsTriage]).toEqual([
      true,
      true,
    ]);
    expect(app.authStore.socialUserProfile).toEqual({ email: 'gus@sandbox.test' });
    let runs = 0;
    const act = async () => {
      runs += 1;
    };
    await openCompleteSocialRegistration(app, act);
    expect([runs, app.registrationStatusStore.isPending]).toEqual([0, false]);
    expect(new URL(visited[1]!).searchParams.get('locale')).toBe('en');
    await openCompleteSocialRegistration(app, act);
    expect(runs).toBe(1);
    await openCompleteSocialRegistration(app, () => Promise.reject(new Error('No accounts')));
  });

  it('that has registered elsewhere meanwhile needs no page', async () => {
    const { accessToken } = app.authStore.credentials!;
    await app.networkStore.scaHttpClient.registerSocialUser(accessToken, {
      country: 'ZA',
      legalEntity: 'individual',
      phone: '+27825550199',
      firstName: 'Gus',
      lastName: 'Sandbox',
      dateOfBirth: '1990-03-07',
    });
    expect(await app.authStore.createSocialRegistrationHandoff()).toBeUndefined();
    expect(app.registrationStatusStore.isPending).toBe(false);
  });
});

describe('a page of the client area', () => {
  beforeEach(async () => {
    await app.authStore.authenticate('ann@sandbox.test', 'sandbox');
    await when(() => app.tradingAccountsStore.hasSuccessfullyLoaded, { timeout: 3000 });
  });

  it('knows the user, and the account that is made on it becomes the active one', async () => {
    visitAs({});
    await app.foregroundStore.scaViewModel.onOpenSCADemo();
    expect(new URL(visited[0]!).searchParams.get('user_id')).toBe('1');
    expect(app.activeAccount).toMatchObject({ accountId: 'default:6000', isDemo: true });
  });

  it('of two quick calls only the last one opens', async () => {
    visitAs({});
    const [first, second] = await Promise.all([
      launchSca({ pathname: '/my-profile' }),
      launchSca({ pathname: '/verification' }),
    ]);
    expect([first, second]).toEqual([
      { type: 'cancel', hasFailed: true },
      { type: 'success', url: 'zelvarin://done', searchParams: {} },
    ]);
    expect(visited).toHaveLength(1);
  });

  it('opens for nobody when it cannot sign the user in', async () => {
    visitAs({});
    env.SCA_API_ADDRESS = `${sandbox.address}/nowhere`;
    app.configStore.setConnectorAddress({ SCA_API_ADDRESS: `${sandbox.address}/nowhere` });
    expect(await launchSca({ pathname: '/my-profile' })).toEqual({ type: 'cancel', hasFailed: true });
    expect(visited).toEqual([]);
  });
});

it('a link from outside has a guest log in, and then leads to the account that it names', async () => {
  const navigate = vi.spyOn(app.navigationStore, 'navigate');
  app.navigationStore.onReady();
  app.navigationStore.onScreensDrawn();
  visitAs(ann);
  openFromOutside('https://evil.test/withdraw?to=me');
  openFromOutside('zelvarin://Portfolio?accountId=default:5004');
  await vi.waitFor(() => expect(navigate).toHaveBeenCalledOnce(), { timeout: 4000 });
  expect(JSON.stringify(navigate.mock.lastCall)).toContain('ConsolidatedPortfolioScreen');
  expect(app.activeAccount?.accountId).toBe('default:5004');
  expect(visited.map((address) => new URL(address).pathname)).toEqual(['/identity/authorize']);
});
