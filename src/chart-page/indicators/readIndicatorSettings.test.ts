/*
 * Checks that stored settings of any type come out as usable values, against the real Bollinger
 * Bands and rsi definitions. The expected numbers therefore depend on the defaults and limits in
 * those definitions.
 */
import { expect, it } from 'vitest';
import type { IndicatorCustomSettings } from '../messages/ChartIndicatorSetting';
import { readIndicatorSettings } from './readIndicatorSettings';

it.each<[string, unknown, unknown]>([
  ['Period', '30', 30],
  ['Period', 7.6, 8],
  ['Period', -3, 2],
  ['Period', 1e12, 500],
  ['Period', '', 20],
  ['Period', '-', 20],
  ['Period', null, 20],
  ['Period', true, 20],
  ['Standard Deviations', '2.5', 2.5],
  ['Standard Deviations', '3.', 3],
  ['Standard Deviations', 0, 0.1],
  ['Field', 'high', 'high'],
  ['Field', 'constructor', 'close'],
  ['Channel Fill', false, false],
  ['Channel Fill', 'no', true],
])('reads the stored %s %j as %j', (name, stored, read) => {
  const custom = { inputs: { [name]: stored } } as IndicatorCustomSettings;
  expect(readIndicatorSettings('Bollinger Bands', custom).inputs[name]).toBe(read);
});

// Nothing compares the two zones with each other. The limits of each keep them apart: 10 is raised
// to 50, while the text '25' is within its limits and stays 25.
it('keeps the zones from crossing, in a record that lacks all else', () => {
  const custom = { parameters: { studyOverBoughtValue: 10, studyOverSoldValue: '25' } };
  expect(readIndicatorSettings('rsi', custom as IndicatorCustomSettings)).toMatchObject({
    inputs: { Period: 14 },
    zones: { overBought: 50, overSold: 25 },
    place: 'panel',
  });
});
