/*
 * Compares what getEventTime gives for three spellings of a timestamp with one number of whole
 * seconds.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { getEventTime } from './getEventTime';

it.each(['2026-03-12T01:30:00.412Z', '2026-03-12T01:30:00.412', '2026-03-12 01:30:00'])(
  'an event of %s has its time in UTC',
  (timestamp) => {
    vi.stubEnv('TZ', 'America/New_York');
    onTestFinished(() => void vi.unstubAllEnvs());
    // Date.UTC counts months from 0, so 2 is March.
    expect(getEventTime({ account: '', timestamp })).toBe(Date.UTC(2026, 2, 12, 1, 30) / 1000);
  },
);
