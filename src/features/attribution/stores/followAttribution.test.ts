/*
 * The real followAttribution is run here against the node versions of the attribution service and
 * of incoming links, through which the tests play reports and opened links. Analytics and the
 * logger are spied on once for all tests, while the subscription is made anew before each and
 * ended after it. What counts is which reports reach analytics, the stored UTM parameters and the
 * navigate mock.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { trackingActions } from '#/features/client-area/stores/trackingState';
import { segmentClient } from '#/features/diagnostics/stores/segmentClient';
import { logger } from '#/logging/logger';
import { attribution, reports } from '#/platform/services/attribution.node';
import { openFromOutside } from '#/platform/web-pages/incomingLinks.node';
import { followAttribution } from './followAttribution';

const navigate = vi.fn(async () => {});
const track = vi.spyOn(segmentClient, 'track');
const identify = vi.spyOn(segmentClient, 'identify');
const error = vi.spyOn(logger, 'error');
let stop: () => void;

beforeEach(() => {
  // Calls and kept parameters are cleared before the subscription starts, so that what the start
  // itself sends to analytics is still counted for the test.
  vi.clearAllMocks();
  trackingActions.reset();
  stop = followAttribution(navigate);
});
afterEach(() => stop());

/**
 * A timer fires after the pending promise callbacks have run, so the handling of rejected promises
 * is over when this resolves.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

it('a campaign link is reported, kept and followed, whatever fails on the way', async () => {
  const target = { default: { screen: 'MarketScreen' } };
  const data = { media_source: 'mail', campaign: 'spring', deep_link_sub1: JSON.stringify(target) };
  track.mockRejectedValueOnce(new Error('offline'));
  navigate.mockRejectedValueOnce(new Error('no way'));
  reports.deepLink({ deepLinkStatus: 'FOUND', data });
  await settle();
  expect(track).toHaveBeenCalledExactlyOnceWith('AppsFlyer Onelink Viewed', data);
  expect(trackingActions.getAppsFlyerUTMParameters()).toMatchObject({ utm_source: 'mail' });
  expect(navigate).toHaveBeenCalledExactlyOnceWith(target);
  // One error comes from track and one from navigate. Neither failure stopped the other steps.
  expect(error).toHaveBeenCalledTimes(2);
});

// Some of these parse and still fail: "[]" and "{}" have no platform entry, "Login" is not an
// object, and 1 is not a text. The campaign is tracked all the same.
it.each(['', 'no json', 'null', '[]', '{}', '{"default":"Login"}', '{"ios":{"screen":1}}'])(
  'leads nowhere: %s',
  async (deep_link_sub1) => {
    reports.deepLink({ deepLinkStatus: 'FOUND', data: { deep_link_sub1 } });
    await settle();
    expect(track).toHaveBeenCalledOnce();
    expect(navigate).not.toHaveBeenCalled();
    expect(error).not.toHaveBeenCalled();
  },
);

it('says nothing where no campaign brought the user, and once for an install that one did', () => {
  const data = { af_status: 'Non-organic', is_first_launch: true, media_source: 'ads' };
  reports.deepLink({ deepLinkStatus: 'NOT_FOUND', data });
  reports.installConversion({ status: 'failure', data });
  reports.installConversion({ status: 'success', data: { ...data, af_status: 'Organic' } });
  reports.installConversion({ status: 'success', data: { ...data, is_first_launch: false } });
  expect(track).not.toHaveBeenCalled();
  expect(trackingActions.getAppsFlyerUTMParameters()).toEqual({});
  // This is the first report to meet all three conditions at once: success, Non-organic and first
  // launch.
  reports.installConversion({ status: 'success', data });
  expect(track).toHaveBeenCalledOnce();
  expect(trackingActions.getAppsFlyerUTMParameters()).toMatchObject({ utm_source: 'ads' });
});

it('gives campaign links to the service, and its id to analytics', async () => {
  const attributeLink = vi.spyOn(attribution, 'attributeLink');
  openFromOutside('zelvarin://Portfolio');
  openFromOutside('https://go.zelvarin.com/x?af_deeplink=true');
  expect(attributeLink.mock.calls.map(([link]) => link)).toEqual([
    'https://go.zelvarin.com/x?af_deeplink=true',
  ]);
  // The id arrives after asynchronous steps that begin with the start, hence the polling. The user
  // id is undefined because nobody is signed in.
  await vi.waitFor(() =>
    expect(identify).toHaveBeenCalledExactlyOnceWith(undefined, { appsFlyerID: 'installation-1' }),
  );
  stop();
  reports.deepLink({ deepLinkStatus: 'FOUND', data: {} });
  expect(track).not.toHaveBeenCalled();
});
