/*
 * Runs the store against a record held in memory as JSON text, to check loading, merging and the
 * fallback for a missing or broken record.
 */
import { expect, it } from 'vitest';
import { EducationStore } from './EducationStore';

const open = async (text?: string) => {
  const device = { text };
  const store = new EducationStore({
    storage: {
      tag: 'test',
      // Without text this yields undefined, as for a first start; broken text makes JSON.parse
      // throw inside the initializer.
      getSync: () => device.text && JSON.parse(device.text),
      setSync: (value) => {
        device.text = JSON.stringify(value);
      },
    },
  });
  await store.initializer.start();
  return { store, device };
};

it('keeps what the device has seen, also what another version of the app has noted', async () => {
  const { store, device } = await open('{"crosshairTooltipSeenFromDevice":true,"later":1}');
  expect([store.crosshairTooltipSeenFromDevice, store.priceAlertCreatedFromDevice]).toEqual([true, false]);
  const writes = [store.setHasSeenPriceAlerts(true), store.setHasCreatePriceAlerts(true)];
  // Read before the writes are awaited: the flags change at once, and the second setter builds on
  // the first one's result.
  expect([store.priceAlertEntryPointSeenFromDevice, store.priceAlertCreatedFromDevice]).toEqual([true, true]);
  await Promise.all(writes);
  expect(JSON.parse(device.text!)).toEqual({
    crosshairTooltipSeenFromDevice: true,
    later: 1,
    priceAlertEntryPointSeenFromDevice: true,
    priceAlertCreatedFromDevice: true,
  });
});

it.each([undefined, '{"broken'])('starts anew with the record %s', async (text) => {
  const { store } = await open(text);
  expect([store.initializer.isInited, store.crosshairTooltipSeenFromDevice]).toEqual([true, false]);
});
