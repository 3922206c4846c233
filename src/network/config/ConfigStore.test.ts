/*
 * Checks how build values, launch arguments and later changes become the settings that ConfigStore
 * hands out. Arguments go through collectLaunchArgs and composeEnvironment first, and the result
 * reaches a store through getConfig. The last test keeps hold of the object behind getConfig, so
 * changing it stands for a rewrite in place while the app runs.
 */
import { autorun } from 'mobx';
import { expect, it, vi } from 'vitest';
import { unsupportedBrowserActions } from '../status/unsupportedBrowserState';
import { convertEnvToBoolean, stringToBoolean } from './booleanEnv';
import { ConfigStore } from './ConfigStore';
import { composeEnvironment } from './env';
import { collectLaunchArgs } from './launchArgs';

it('lays launch arguments over the build, but keeps nobody’s password', () => {
  const build = { APP_ENV: 'dev', BFF_API_ADDRESS: 'http://a.test' };
  // Each text is tried as JSON: '["th"]' becomes an array and 'true' a boolean, while an address
  // does not parse and stays text.
  const args = collectLaunchArgs(build.APP_ENV, () => ({
    BFF_API_ADDRESS: 'http://b.test',
    DISABLED_LANGUAGES: '["th"]',
    LOCALISATION_ENABLED: 'true',
    email: 'ann@b.test',
    password: 'secret',
  }));
  const environment = composeEnvironment(build, args);
  expect(environment).toEqual({
    APP_ENV: 'dev',
    BFF_API_ADDRESS: 'http://b.test',
    DISABLED_LANGUAGES: ['th'],
    LOCALISATION_ENABLED: true,
  });
  // A switch counts as on only as text.
  expect(convertEnvToBoolean(environment).localisationEnabled).toBe(false);
  expect(new ConfigStore({ getConfig: () => environment }).DISABLED_LANGUAGES).toEqual(['th']);
});

it('starts without launch arguments that cannot be read, and does not even look at them in production', () => {
  const read = vi.fn(() => {
    throw new Error('not there');
  });
  expect(collectLaunchArgs('prod', read)).toEqual({});
  // Has to be checked before the 'beta' call below, which does run the reader.
  expect(read).not.toHaveBeenCalled();
  expect(collectLaunchArgs('beta', read)).toEqual({});
  expect(unsupportedBrowserActions.getIsBrowserUnsupported()).toBe(true);
});

// The boolean true is in the list because decoding turns the launch argument 'true' into it.
it.each(['TRUE', 'True', ' true', '1', '', undefined, true])('%j is no switch that is on', (value) => {
  expect(stringToBoolean(value)).toBe(false);
});

it('moves the four addresses on request only, and shows every other change at once', () => {
  const environment: Record<string, string | undefined> = {
    AUTH0_DOMAIN: 'login.a.test',
    AUTH0_WEBSITE: 'https://a.test',
    SCA_API_ADDRESS: 'https://sca.a.test',
    BFF_API_ADDRESS: 'https://bff.a.test',
    GOOGLE_WEB_CLIENT_ID: '',
  };
  const store = new ConfigStore({ getConfig: () => environment });
  const seen: string[] = [];
  // Runs once right away, which records the first address. Assigning to the plain environment
  // object notifies nobody, so the second entry can come only from setConnectorAddress.
  autorun(() => seen.push(store.SCA_API_ADDRESS));

  Object.assign(environment, {
    AUTH0_DOMAIN: 'login.b.test',
    AUTH0_WEBSITE: 'https://b.test',
    SCA_API_ADDRESS: 'https://sca.b.test',
  });
  expect(store).toMatchObject({
    AUTH0_DOMAIN: 'login.b.test',
    AUTH0_BUILD_TIME_DOMAIN: 'login.a.test',
    AUTH0_WEBSITE: 'https://b.test',
    SCA_API_ADDRESS: 'https://sca.a.test',
    GOOGLE_WEB_CLIENT_ID: undefined,
  });

  // Only the address named here moves; BFF_API_ADDRESS keeps its first value.
  store.setConnectorAddress({ SCA_API_ADDRESS: 'https://sca.b.test' });
  expect(seen).toEqual(['https://sca.a.test', 'https://sca.b.test']);
  expect(store.config).toMatchObject({
    SCA_API_ADDRESS: 'https://sca.b.test',
    BFF_API_ADDRESS: 'https://bff.a.test',
    AUTH0_WEBSITE: 'https://b.test',
  });
});
