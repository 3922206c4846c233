/*
 * Runs the nationality step against a stub store and client, with the real listing of fields and
 * the real locale texts. Each test starts a loaded step through startStep and then settles the
 * check for a country by hand, which lets it choose the moment and the order of the replies. What
 * reaches onDone shows which answers the step would hand on, and the messages show what the user
 * would be told.
 */
import { autorun } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import type { KycAdditionalDetailsField } from '../logic/kycFields';
import { type KycNationalityAnswers, listNationalityFields } from '../logic/kycNationalityFields';
import { InternalKycNationalityStep } from './InternalKycNationalityStep';

const COUNTRIES = { GB: 'United Kingdom', GR: 'Greece' };
const FORM = [
  { key: 'nationality', type: 'select', data: COUNTRIES, attr: { required: true } },
  { key: 'nationalId', type: 'text', attr: { required: true } },
  { key: 'evChoice', type: 'select', data: { licence: 'Licence' } },
];

const startStep = async (
  nationalityAnswers: KycNationalityAnswers = {},
  fields: readonly KycAdditionalDetailsField[] = FORM,
) => {
  // One promise for each country, left open until a test settles it. A check for another country
  // would throw.
  const checks: Record<string, ReturnType<typeof createDeferred<{ required: boolean }>>> = {
    GB: createDeferred(),
    GR: createDeferred(),
  };
  const store = {
    fetch: vi.fn(async () => {}),
    forget: vi.fn(),
    forgetNationalityFieldError: vi.fn(),
    isBeingChanged: () => false,
    keep: vi.fn(),
    // The real rules decide which fields there are and what is wrong with them, so the form passed
    // in and the outcome of the check both count.
    listNationalityFields: (answers: KycNationalityAnswers, isNationalIdRequired?: boolean) =>
      listNationalityFields({ fields, answers, residence: 'CY', isNationalIdRequired }),
    nationalityAnswers,
    nationalityFieldErrors: {} as Record<string, string>,
    submit: vi.fn(),
  };
  const onDone = vi.fn(async (_answers?: unknown) => {});
  const scaHttpClient = { getNationalIdRequirement: (country: string) => checks[country]!.promise };
  const step = new InternalKycNationalityStep(
    {
      context: { onDone },
      kycAdditionalInformationStore: store,
      onContactSupportPress: () => {},
      stores: {
        localeStore: new LocaleStore(),
        networkStore: { scaHttpClient },
        onboardingTranslationService: { explain: () => undefined },
      },
    },
    { Component: () => null },
  );
  // Loading starts the check for a nationality that is already there but does not wait for it, so
  // the check may still be open when a test begins.
  await step.onBeforeStepShow();
  return { step, store, onDone, checks };
};

it('goes on once it is known whether the last nationality needs a number', async () => {
  const { step, onDone, checks } = await startStep({ nationality: 'GR' });
  step.onAnswerSelect('nationality', 'GB');
  const press = step.onContinue();
  // A second press while the first one waits must not lead to a second call of onDone.
  step.onContinue();
  // The late reply about the former nationality must neither end the wait nor make the number
  // required for GB.
  checks.GR!.resolve({ required: true });
  await vi.waitFor(() => expect(step.isSending).toBe(true));
  expect(onDone).not.toHaveBeenCalled();
  checks.GB!.resolve({ required: false });
  await press;
  expect(onDone.mock.calls).toEqual([[{ nationality: 'GB' }]]);
});

it('goes by the form when that cannot be said, and names each mistake', async () => {
  const { step, onDone, checks } = await startStep();
  // The required fields are empty here, yet nothing is called wrong before the user has been at a
  // field or has pressed continue.
  expect(step.firstWrongFieldId).toBeUndefined();
  step.onAnswerSelect('nationality', 'GR');
  checks.GR!.reject(new Error('The connection was cut'));
  await step.onContinue();
  expect([step.firstWrongFieldId, step.getError('nationalId')]).toEqual([
    'nationalId',
    'This field is required',
  ]);
  step.onTextChange('nationalId', 'AB1234');
  step.onAnswerSelect('evChoice', 'licence');
  await step.onContinue();
  // The form has no evConsent field, so the step adds the consent itself.
  expect(onDone.mock.calls).toEqual([
    [{ nationality: 'GR', nationalId: 'AB1234', evChoice: 'licence', evConsent: '1' }],
  ]);
});

it('asks about a nationality from before too, and agrees to no check that the form asks about', async () => {
  const form = [...FORM, { key: 'evConsent', type: 'select', data: { 1: 'yes', 0: 'no' } }];
  const { step, onDone, checks } = await startStep({ nationality: 'GR', evChoice: 'licence' }, form);
  checks.GR!.resolve({ required: false });
  await step.onContinue();
  // The form requires nationalId, but the check said otherwise, so its absence does not stop the
  // step. The form's own evConsent stays unanswered instead of being filled in.
  expect(onDone.mock.calls).toEqual([[{ nationality: 'GR', evChoice: 'licence' }]]);
});

it('tells whether answers were lost, and keeps them', async () => {
  const { step, store, onDone } = await startStep({ nationality: 'GR', nationalId: 'AB1234' });
  // Leaving drops the check for GR, which is never settled here. Otherwise onContinue would wait
  // for it without end.
  step.onBeforeStepHide();
  onDone.mockRejectedValueOnce(new Error('The connection was cut'));
  await step.onContinue();
  expect(step.submitErrorMessage).toMatch(/No network connection/);
  step.onTextChange('nationalId', 'CD5678');
  expect(step.submitErrorMessage).toBeUndefined();
  // The store gets the whole set of answers, not just the one that changed.
  expect(store.keep).toHaveBeenLastCalledWith({ nationality: { nationality: 'GR', nationalId: 'CD5678' } });
});

it('forgets all that was said about its answers in one step when it is left', async () => {
  const { step, onDone, checks } = await startStep({ nationality: 'GR', nationalId: 'AB1234' });
  checks.GR!.resolve({ required: false });
  onDone.mockRejectedValueOnce(new Error('The connection was cut'));
  await step.onContinue();
  const shown: unknown[] = [];
  onTestFinished(autorun(() => shown.push([step.getError('nationalId'), step.submitErrorMessage])));
  step.onBeforeStepHide();
  // One entry from the start and one from leaving: an observer must not see the state half cleared
  // in between.
  expect(shown).toEqual([
    [undefined, expect.any(String)],
    [undefined, undefined],
  ]);
});

it('shows a form that could not be loaded as such, until it is', async () => {
  const { step, store } = await startStep();
  store.fetch.mockRejectedValueOnce(new Error('The connection was cut'));
  await step.onBeforeStepShow();
  expect([step.input, step.hasLoadFailed]).toEqual([step, true]);
  await step.onBeforeStepShow();
  expect(step.hasLoadFailed).toBe(false);
  // A form without fields counts as a failed load, even though the fetch itself went well.
  expect((await startStep({}, [])).step.hasLoadFailed).toBe(true);
});
