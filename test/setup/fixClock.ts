import { isProxy } from 'node:util/types';
import { shiftDate } from '../shiftDate.ts';
import { TEST_MOMENT, TEST_TIME_ZONE } from '../testClock.ts';

// Every process of tests begins at the same moment, and its sandboxes and browsers share its clock. A test that
// needs another time or zone sets it itself.
process.env.TZ = TEST_TIME_ZONE;
const isShifted = isProxy(Date);
if (!isShifted) shiftDate(TEST_MOMENT - Date.now());
