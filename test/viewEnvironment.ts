import { setImmediate } from 'node:timers/promises';
import { configure, getConfig } from '@testing-library/react';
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
  asyncWrapper: (wait) =>
    asyncWrapper(async () => {
      const result = await wait();
      await setImmediate();
      return result;
    }),
});
