import { afterAll } from 'vitest';
import { leavePage } from '../startApp.ts';

// A test that fails closes nothing, and the next file would wait for a new page at each of its tests.
afterAll(leavePage);
