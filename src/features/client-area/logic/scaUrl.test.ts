/*
 * Covers the addresses of the client area from end to end: building them, adding the campaign and
 * the sign-in values, reading what a page sends back, and cutting an address down for the log. The
 * campaign lives in a shared tracking state and the origin in the shared env, so both are set anew
 * before each test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { env } from '#/network/config/env';
import { trackingActions, trackingState } from '../stores/trackingState';
import { createSCALiveAccountPathname, resolveFundScaPathname } from './clientAreaPaths';
import { buildScaLink, composeScaUrl, makeScaUrl, parseDeeplink, redactUrlSearchParams } from './scaUrl';

const ORIGIN = 'https://my.zelvarin.test';
/**
 * Kept because env is one object for the whole module graph; it is put back after each test.
 */
const previousOrigin = env.AUTH0_WEBSITE;

beforeEach(() => {
  env.AUTH0_WEBSITE = ORIGIN;
  trackingActions.reset();
});
afterEach(() => {
  env.AUTH0_WEBSITE = previousOrigin;
  vi.useRealTimers();
});

// The request's own acquisitionSource beats one among the search parameters but keeps that one's
// place, hence x before b in the second case. A path without a leading slash still resolves from
// the root.
describe('an address of the client area', () => {
  it.each([
    [{ pathname: '/my-profile' }, '/my-profile?acquisitionSource=zv-mobile'],
    [
      { pathname: '/a', acquisitionSource: 'x', searchParams: { acquisitionSource: 'y', b: '1' } },
      '/a?acquisitionSource=x&b=1',
    ],
    [
      { pathname: '/my-profile', searchParams: { 'modals[0]': 'ChangePassword' } },
      '/my-profile?modals%5B0%5D=ChangePassword&acquisitionSource=zv-mobile',
    ],
    [
      { pathname: createSCALiveAccountPathname },
      '/accounts/live?modals%5B0%5D=CreateAccountModal&acquisitionSource=zv-mobile',
    ],
    [{ pathname: 'wallet/deposit/confirm/7' }, '/wallet/deposit/confirm/7?acquisitionSource=zv-mobile'],
  ])('%j', (request, address) => {
    expect(makeScaUrl(request)).toBe(`${ORIGIN}${address}`);
  });

  // The last path reads /\evil.test once unescaped. URL parsing treats the backslash like a slash,
  // so it names a host just as // does.
  it.each(['https://evil.test/', '//evil.test/a', 'javascript:alert(1)', '/\\evil.test'])(
    'never leads to another host: %s',
    (pathname) => {
      expect(() => makeScaUrl({ pathname })).toThrow();
    },
  );

  it('names the campaign, then the language and what signs the user in', () => {
    trackingActions.setAppsFlyerUTMAndExpiration({ af_sub1: 'fb' });
    // The campaign's fb replaces own and stays in first position, ahead of foo.
    const link = buildScaLink({ pathname: '/a', searchParams: { utm_source: 'own', foo: '1' } });
    expect(link).toBe(`${ORIGIN}/a?utm_source=fb&foo=1&acquisitionSource=zv-mobile`);
    const tokens = { text1: 't1', text2: 't2', user_id: 5 };
    expect(composeScaUrl(link, { locale: 'es', tokens })).toBe(
      `${link}&locale=es-419&text1=t1&text2=t2&user_id=5`,
    );
    // Tokens are refused for any other origin, before one of them is put into the address.
    expect(() => composeScaUrl('https://evil.test/a', { tokens })).toThrow();
    expect(redactUrlSearchParams(link)).toBe(`${ORIGIN}/a`);
  });
});

// Each pair is cut at every equals sign and only the first two parts count, so next=a=b gives a.
// The fragment goes first, which is why a question mark behind the # starts no query.
it('what a page says on the way back is taken as it stands', () => {
  expect(parseDeeplink('zelvarin://done?accountId=77&next=a=b&x=%20&bare#end')).toEqual({
    accountId: '77',
    next: 'a',
    x: '%20',
    bare: undefined,
  });
  for (const empty of ['zelvarin://done', 'zelvarin://done?', 'zelvarin://done#a?b=1']) {
    expect(parseDeeplink(empty)).toEqual({});
  }
});

it('only the deposit to a demo account has a page for each account', () => {
  expect(resolveFundScaPathname('depositDemo', 'default:123')).toBe('/accounts/demo/123/deposit');
  expect(resolveFundScaPathname('depositDemo')).toBe('/accounts/demo');
  expect(resolveFundScaPathname('withdraw', 'default:123')).toBe('/wallet/withdrawal/method');
});

// Each row gives the data as it arrives and the parameters expected from it. af_sub3 goes before
// campaign, and in the Apple Search Ads row the medium is app although af_sub2 says mail.
describe('a campaign', () => {
  it.each([
    [
      { utm_source: 'x', af_sub1: 'fb' },
      { utm_source: 'x', af_sub1: 'fb' },
    ],
    [{ af_sub3: 'a', campaign: 'b' }, { utm_campaign: 'a' }],
    [
      { media_source: 'Apple Search Ads', campaign: 'c', af_sub2: 'mail' },
      { utm_source: 'Apple Search Ads', utm_campaign: 'c', utm_medium: 'app' },
    ],
    [{ referral_source: 'friend' }, { referral_source: 'friend' }],
  ])('%j', (data, parameters) => {
    trackingActions.setAppsFlyerUTMAndExpiration(data);
    expect(trackingActions.getAppsFlyerUTMParameters()).toEqual(parameters);
  });

  it('counts for thirty days, and data that says nothing leaves it alone', () => {
    vi.useFakeTimers({ now: 1000 });
    trackingActions.setAppsFlyerUTMAndExpiration({ af_sub1: 'fb' });
    // An unknown name and an empty value together carry no campaign, so fb stays.
    trackingActions.setAppsFlyerUTMAndExpiration({ unknown: '1', af_sub1: '' });
    // Thirty days are 2,592,000,000 ms, counted from the clock's 1000.
    expect(trackingState.expiration).toBe(2_592_001_000);
    // One millisecond before the end the campaign still counts; at the exact moment of expiry it
    // no longer does.
    vi.setSystemTime(2_592_000_999);
    expect(trackingActions.getAppsFlyerUTMParameters()).toEqual({ utm_source: 'fb' });
    vi.setSystemTime(2_592_001_000);
    expect(trackingActions.getAppsFlyerUTMParameters()).toEqual({});
  });
});
