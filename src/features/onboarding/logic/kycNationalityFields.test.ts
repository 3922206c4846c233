import { expect, it } from 'vitest';
import type { KycAdditionalDetailsField } from './kycFields';
import { listNationalityFields } from './kycNationalityFields';

const COUNTRIES = { AT: 'Austria', GB: 'United Kingdom', MT: 'Malta' };

const fields: KycAdditionalDetailsField[] = [
  { key: 'nationality', type: 'select', value: 'AT', data: COUNTRIES, attr: { required: '1' } },
  {
    key: 'nationalIdType',
    type: 'select',
    value: '',
    data: [],
    extra: {
      placeholder: 'type',
      dependency: { field: { nationality: ['MT'] } },
      data: { nationality: { MT: { card: 'card_mt', passport: 'passport_mt' } } },
    },
  },
  {
    key: 'nationalId',
    type: 'text',
    value: '',
    extra: {
      placeholder: { AT: 'number_at' },
      placeholder_dependency_field: 'nationality',
      dependency: { field: { nationality: ['AT', 'MT'] } },
    },
    attr: { required: true },
  },
  { key: 'evChoice', type: 'select', data: { licence: 'Licence' }, extra: { dependency: { fields: [] } } },
  { key: 'evDrivingLicence', type: 'text', extra: false, attr: [] },
  { key: 'nricNumber', type: 'hidden' },
  {
    key: 'passportNumber',
    type: 'text',
    extra: {
      dependency: { fields: [{ nationality: 'GB', evChoice: 'licence' }, { nationalIdType: 'card' }] },
    },
  },
];

const list = (answers: Record<string, string>, isNationalIdRequired?: boolean) =>
  listNationalityFields({ fields, answers, residence: 'CY', isNationalIdRequired });

it.each([
  ['no nationality', {}, ['nationality', 'evChoice']],
  ['one with a number', { nationality: 'AT' }, ['nationality', 'nationalId', 'evChoice']],
  ['one with a choice of documents', { nationality: 'MT' }, ['nationality', 'nationalIdType', 'evChoice']],
  [
    'a chosen document',
    { nationality: 'MT', nationalIdType: 'card' },
    ['nationality', 'nationalIdType', 'nationalId', 'evChoice', 'passportNumber'],
  ],
  [
    'the choice of a nationality of before',
    { nationality: 'GB', nationalIdType: 'card' },
    ['nationality', 'evChoice'],
  ],
  [
    'two answers that call for a third together',
    { nationality: 'GB', evChoice: 'licence' },
    ['nationality', 'evChoice', 'evDrivingLicence', 'passportNumber'],
  ],
])('asks after %s', (_, answers, ids) => {
  expect(list(answers).map(({ id }) => id)).toEqual(ids);
});

it('names the number after the document, and requires it when the client area says so', () => {
  const find = (answers: Record<string, string>, isRequired?: boolean) =>
    list(answers, isRequired).find(({ id }) => id === 'nationalId');
  expect(find({ nationality: 'AT' })).toMatchObject({ label: 'number_at', required: true });
  expect(find({ nationality: 'AT' }, false)!.validate('')).toBeNull();
  expect(find({ nationality: 'MT', nationalIdType: 'passport' })!.label).toBe('passport_mt');
});
