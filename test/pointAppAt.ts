import { env } from '#/network/config/env';
import { buildEnvironment } from '../environments/buildEnvironment';

/** Gives an app that is built after this the addresses of a test's own sandbox, for all of its back ends. */
export const pointAppAt = ({ address }: { address: string }): void => {
  Object.assign(env, buildEnvironment('dev', { sandbox: address }));
};
