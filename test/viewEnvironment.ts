import { setImmediate } from 'node:timers/promises';
import { cleanup, configure, getConfig } from '@testing-library/react';
import { afterAll } from 'vitest';
import { buildEnvironment } from '../environments/buildEnvironment';

// The page brings the settings of the build along.
const settings = document.createElement('script');
settings.type = 'application/json';
settings.id = 'environment';
settings.textContent = JSON.stringify(buildEnvironment('dev'));
document.head.append(settings);

// What loads later is drawn outside of a test's `act`, and its effects run a moment after it shows. React runs them
// from an immediate, so one that is set afterwards comes after them.
const { asyncWrapper } = getConfig();
configure({
  asyncUtilTimeout: 15_000,
  asyncWrapper: (wait) =>
    asyncWrapper(async () => {
      const result = await wait();
      await setImmediate();
      return result;
    }),
});

// The next file may get the same document, and finds it as this one did.
const { href } = location;
afterAll(() => {
  cleanup();
  configure({ asyncWrapper });
  settings.remove();
  document.body.replaceChildren();
  for (const element of [document.documentElement, document.body]) {
    for (const name of element.getAttributeNames()) element.removeAttribute(name);
  }
  localStorage.clear();
  sessionStorage.clear();
  history.replaceState(null, '', href);
});
