/*
 * Checks which id of an offer a client gets, by licence, by being a professional and by the order
 * of the offer.
 */
import { expect, it } from 'vitest';
import { chooseLeverage } from './chooseLeverage';

/**
 * Number('max') is NaN, so 'max' drops out before the choice.
 */
const OFFERED = ['30', '100', '200', '500', 'max'];

it.each([
  [OFFERED, 'SCB', false, '200'],
  [OFFERED, 'scb', true, '500'],
  [OFFERED, 'bafin', false, '500'],
  [['30', '100'], 'sca', true, '100'],
  [['1000', '500'], 'sca', false, '500'],
  [['', '500'], 'sca', false, '500'],
  [['max'], undefined, false, ''],
])('of %j a client under %s (professional: %s) gets %j', (offered, licence, isPro, expected) => {
  expect(chooseLeverage(offered, { licence, isPro })).toBe(expected);
});
