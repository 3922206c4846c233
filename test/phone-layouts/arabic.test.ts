import { expect, test } from 'vitest';
import { findLayoutFaults } from './findLayoutFaults.ts';

test('what is drawn is in sight on an Android phone in Arabic', async () => {
  expect(await findLayoutFaults({ platform: 'android', language: 'ar-MA' })).toEqual([]);
});
