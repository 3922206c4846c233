import { buildEnvironment } from '../../../environments/buildEnvironment';

export const buildValues: Readonly<Record<string, string | undefined>> = buildEnvironment('dev');
