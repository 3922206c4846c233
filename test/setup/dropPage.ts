import { afterAll } from 'vitest';
import { dropPage } from '../startApp.ts';

// A page that is still open is that of a test that failed, and the next file would wait for a new one at each test.
afterAll(dropPage);
