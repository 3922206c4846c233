import { buildEnvironment } from '../../../environments/buildEnvironment';

/** Nothing answers on this port, so a test reaches only the sandbox that it has started itself. */
const NOWHERE = 'http://localhost:9';

export const buildValues: Readonly<Record<string, string | undefined>> = buildEnvironment('dev', {
  sandbox: NOWHERE,
});
