import { dirname } from 'node:path';
import { checkTypes } from './types/checkTypes.ts';

const { isGreen, output } = checkTypes(dirname(import.meta.dirname));
process.stdout.write(output);
process.exitCode = isGreen ? 0 : 1;
