import { expect, test } from 'vitest';
import { findLayoutFaults } from './findLayoutFaults.ts';

test('what is drawn is in sight on an iPhone in German', async () => {
  expect(await findLayoutFaults({ platform: 'ios', language: 'de-DE' })).toEqual([]);
});
