/*
 * Checks which account is requested from given answers and offered leverages, for demo and for
 * real accounts. The questions go through the real form schema, so the options have the shape that
 * the request reads.
 */
import { expect, it } from 'vitest';
import {
  type FormValues,
  scaAccountRequirementFieldsToFormSchema,
} from '#/features/accounts/logic/accountForm';
import { toAccountRequest } from './toAccountRequest';

const request = (values: FormValues, leverages: readonly string[], isDemo = true) => {
  const data = Object.fromEntries(leverages.map((leverage) => [leverage, leverage]));
  const questions = scaAccountRequirementFieldsToFormSchema([
    { key: 'leverage', data },
    { key: 'amount', data: [], value: null },
  ]);
  return toAccountRequest(
    { questions, values, visibleBlocks: questions },
    { isDemo, isPro: false, licence: 'scb' },
  );
};

it.each([
  ['500', ['30', '200', '500'], '500'],
  ['', ['30', '200', '500'], '200'],
  ['', ['', '30', '100'], '30'],
  ['', [], ''],
])('a demo account for which %j of %j is proposed has a leverage of %j', (leverage, offered, expected) => {
  expect(request({ leverage }, offered).leverage).toBe(expected);
});

it('asks for the platform of this app, and for nothing that is empty', () => {
  // The answers "1" and "30" are both overridden: the platform is fixed, and a real account's
  // leverage is chosen from the offer. The empty amount is left out.
  expect(request({ platformType: '1', leverage: '30' }, ['30', '200', '500'], false)).toEqual({
    platformType: '4',
    accountType: '',
    currency: '',
    leverage: '200',
  });
});
