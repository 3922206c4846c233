/*
 * Feeds bodies of many shapes through explainRefusal and a real OnboardingTranslationService, of
 * which only the network and the storage are replaced. The rows hold either the words that a user
 * should read, freed of markup and with keys translated, or undefined where a body has none fit
 * for people. Two further tests cover the cut of long reasons and which errors count as refusals
 * at all.
 */
import { expect, it } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { HttpError } from '#/network/http/HttpError';
import { OnboardingTranslationService } from '../stores/OnboardingTranslationService';
import { explainRefusal } from './explainRefusal';
import { readKycFieldErrors } from './readKycFieldErrors';

/**
 * 19 characters, 600 times: 11,400 in all, far above the 310 that the test of the cut allows.
 */
const LONG = 'We need more time. '.repeat(600);
/**
 * 422 with an object as its body is what isRefusal asks for, so the outcome of each row rests on
 * the body alone.
 */
const refuse = (body: unknown) => new HttpError('No', { status: 422, endpoint: 'api' }, body);

/**
 * Knows a single key, 'income.low', whose text has markup in it. The storage has nothing kept, so
 * the texts come from the request.
 */
const service = new OnboardingTranslationService(
  { localeStore: new LocaleStore() },
  {
    scaHttpClient: { requestTranslations: async () => ({ 'income.low': '<b>Your income</b> is too low' }) },
    storage: { getSync: () => undefined, setSync: () => {} } as never,
  },
);

it.each([
  [{ message: 'Two of the criteria must be met.' }, 'Two of the criteria must be met.'],
  [{ message: '<p>We serve nobody there.</p>' }, 'We serve nobody there.'],
  [{ message: 'No', errors: [{ title: 'Income', translation_key: 'income.low' }] }, 'Your income is too low'],
  [{ errors: { children: { savings: { errors: ['income.low'] } } } }, 'Your income is too low'],
  [{ message: 'Bad Request', errors: { savings: ['Too low'] } }, 'Too low'],
  [{ errors: { savings: ['Tell us of your savings.'] } }, 'Tell us of your savings.'],
  [
    { errors: [{ title: 'Invalid Attribute', detail: 'Your income is below $15,000.' }] },
    'Your income is below $15,000.',
  ],
  [{ message: 'Call +44 20 7946 0000.' }, 'Call +44 20 7946 0000.'],
  [['您的收入不足'], '您的收入不足'],
  [{ message: '已拒绝' }, '已拒绝'],
  [{ message: 'Отказано' }, 'Отказано'],
  // None of these is for people.
  [{ message: '<!DOCTYPE html><html><body>The server will not have it</body></html>' }, undefined],
  [{ message: '{"code": 17, "text": "we do not want you"}' }, undefined],
  [{ message: 'ERR_1042: INCOME_BELOW_MINIMUM at line 17' }, undefined],
  [
    { code: 422, message: 'Validation failed', errors: { children: { a: { errors: ['a.b.c'] } } } },
    undefined,
  ],
  [{}, undefined],
])('of %j the user reads %j', async (body, reason) => {
  // The texts have to be there before explain can put words in place of 'income.low'.
  await service.ensureLoaded('en');
  expect(explainRefusal(refuse(body), service)).toBe(reason);
});

it('a long reason is cut', () => {
  const reason = explainRefusal(refuse({ message: LONG }), service)!;
  expect([reason.length < 310, reason.endsWith('…')]).toEqual([true, true]);
});

it('a refused detail that nobody has asked for is told, and no other failure has a reason', () => {
  const refusal = refuse({ errors: { children: { taxCode: { errors: ['Your tax code is missing.'] } } } });
  // What readKycFieldErrors returns is explained too, because findRefusal looks at the cause of an
  // error as well as at the error.
  expect(explainRefusal(readKycFieldErrors(refusal), service)).toBe('Your tax code is missing.');
  // The message could be read by a user, but 409 is not among the statuses of a refusal, so the
  // body is not looked at.
  const conflict = new HttpError('No', { status: 409, endpoint: 'api' }, { message: 'It is there already.' });
  expect(explainRefusal(conflict, service)).toBeUndefined();
});
