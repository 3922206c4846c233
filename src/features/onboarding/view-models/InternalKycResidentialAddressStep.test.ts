/*
 * Drives the residential address step against doubles for the store, the context and the address
 * look-up, on fake timers. openStep builds and loads a step, and its type and find helpers push
 * text through the search and wait out its delay. The context's onDone leads back into
 * applyOutput, so onContinue runs the full way down to store.submit. Covered are late answers, a
 * chosen address, continuing without a choice, refusals and a failed load.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { KycSubmitValidationError } from '../logic/KycSubmitValidationError';
import { buildResidentialAddressData } from '../logic/kycAddressForm';
import { InternalKycResidentialAddressStep } from './InternalKycResidentialAddressStep';

const text = (key: string, type = 'text') => ({ key, type, value: '' });

/**
 * The fields before buildResidentialAddressData has read them: 'address' does not turn up among
 * the step's values, and 'zipCode' does so as 'postcode'.
 */
const FIELDS = [
  text('address'),
  text('buildingNumber'),
  text('streetNumber'),
  text('streetName'),
  text('address2'),
  text('city'),
  text('zipCode'),
  { ...text('state', 'select'), data: { ENG: 'England', SCT: 'Scotland' }, attr: { required: true } },
];

/**
 * The state is a name with a stray space and a small letter, and still has to be matched with the
 * answer 'ENG'.
 */
const LEEDS = {
  streetNumber: '5',
  streetName: 'High St',
  city: 'Leeds',
  zipCode: 'LS1 1AA',
  state: ' england',
};

const suggest = (...suggestions: string[]) => ({
  results: suggestions.map((suggestion) => ({ suggestion, format: `format of ${suggestion}` })),
});

/**
 * Gives back a step whose load has ended, whether it succeeded or, with isOffline, failed. The
 * address is what the form is filled with beforehand.
 */
const openStep = async ({ address = {}, isOffline = false } = {}) => {
  const bffHttpClient = { getAddressAutocomplete: vi.fn(), getAddressFormat: vi.fn() };
  const context = {
    onDone: vi.fn(async (output) => step.applyOutput(output)),
    goBackToStep: vi.fn(async () => true),
  };
  const store = {
    fetch: vi.fn(async () => {
      if (isOffline) throw new Error('offline');
    }),
    getResidentialAddressData: () =>
      buildResidentialAddressData({ fields: FIELDS, address, countryIso2: 'gb', licence: 'scb' }),
    isBeingChanged: () => false,
    keep: vi.fn(),
    submit: vi.fn(async () => {}),
  };
  const step: InternalKycResidentialAddressStep = new InternalKycResidentialAddressStep(
    {
      context,
      kycAdditionalInformationStore: store,
      onContactSupportPress: () => {},
      stores: {
        localeStore: new LocaleStore(),
        networkStore: { bffHttpClient },
        onboardingTranslationService: { explain: () => undefined },
      },
    },
    { Component: () => null },
  );
  await step.onBeforeStepShow();
  const type = async (query: string) => {
    step.onAddressSearchChange(query);
    // Waits out the search's delay, so that a request for this text, if there is one, has gone out
    // when type returns.
    await vi.advanceTimersByTimeAsync(300);
  };
  const find = async (suggestion: string) => {
    // The answer has to be queued first, because typing already sets off the request.
    bffHttpClient.getAddressAutocomplete.mockResolvedValueOnce(suggest(suggestion));
    await type(suggestion);
  };
  return { step, store, context, type, find, ...bffHttpClient };
};

beforeEach(() => {
  vi.useFakeTimers();
  return () => vi.useRealTimers();
});

it('only the last search counts, however late the answers come', async () => {
  const { step, type, getAddressAutocomplete } = await openStep();
  const [first, second, third] = [createDeferred<object>(), createDeferred<object>(), createDeferred()];
  for (const { promise } of [first, second, third]) getAddressAutocomplete.mockReturnValueOnce(promise);
  // No time passes after 'h', so ' hi' replaces it before it is asked for: two requests go out,
  // not three.
  step.onAddressSearchChange('h');
  await type(' hi');
  await type('high');
  expect(getAddressAutocomplete.mock.calls.map(([{ query, country }]) => [query, country])).toEqual([
    ['hi', 'GBR'],
    ['high', 'GBR'],
  ]);
  second.resolve(suggest('5 High St', '5 High St', '6 High St'));
  await vi.waitFor(() => expect(step.search.suggestions).toEqual(['5 High St', '6 High St']));
  // The answer for 'hi' arrives after the one for 'high' and must not put Hillside in the list.
  first.resolve(suggest('Hillside'));
  await type('');
  expect([step.search.suggestions, step.search.hasFoundNothing]).toEqual([[], false]);
  await type('x');
  third.reject(new Error('offline'));
  await vi.waitFor(() => expect(step.search.hasFoundNothing).toBe(true));
  // A blank text counts as no search, which also takes back the failure of 'x'.
  await type(' ');
  expect([step.search.isSearching, step.search.hasFoundNothing]).toEqual([false, false]);
});

it('a chosen address fills the form, and the next one takes its place without mixing with it', async () => {
  const { step, store, find, getAddressFormat } = await openStep();
  getAddressFormat.mockResolvedValueOnce({ ...LEEDS, buildingNumber: 'Block C' });
  await find('5 High St');
  await step.onAddressSuggestionSelect('5 High St');
  expect(step.values).toMatchObject({
    streetNumber: '5',
    buildingNumber: 'Block C',
    postcode: 'LS1 1AA',
    state: 'ENG',
  });
  // Typed by hand, so it does not belong to the first address and outlives the second choice.
  step.onFieldChange('address2', 'Flat 2');

  const reply = createDeferred<object>();
  getAddressFormat.mockReturnValueOnce(reply.promise);
  await find('7 Kirkgate');
  const choice = step.onAddressSuggestionSelect('7 Kirkgate');
  // Typed while the look-up runs: Leith has to win over the Edinburgh in the reply, and onContinue
  // must not send a half-filled form.
  step.onFieldChange('city', 'Leith');
  await step.onContinue();
  expect(store.submit).not.toHaveBeenCalled();
  reply.resolve({ ...LEEDS, streetName: 'Kirkgate', city: 'Edinburgh', state: 'Atlantis' });
  await choice;
  // Block C goes because the second address has none, and the state is empty because Atlantis is
  // not among the answers.
  expect(step.values).toEqual({
    buildingNumber: '',
    streetNumber: '5',
    streetName: 'Kirkgate',
    address2: 'Flat 2',
    city: 'Leith',
    postcode: 'LS1 1AA',
    state: '',
  });
  expect(store.keep).toHaveBeenLastCalledWith({ residentialAddress: step.values });
});

it.each([
  ['nothing in it', () => Promise.resolve({ city: ' ', plotNo: null })],
  ['no answer', () => Promise.reject(new Error('offline'))],
])('a look-up with %s leaves the fields to the user', async (_, answer) => {
  const { step, find, getAddressFormat } = await openStep();
  getAddressFormat.mockImplementationOnce(answer);
  await find('PO Box 1');
  await step.onAddressSuggestionSelect('PO Box 1');
  expect([step.showManualFields, step.search.hasLookupFailed, step.search.isLookingUp]).toEqual([
    true,
    true,
    false,
  ]);
  // Typing again takes back the failed look-up at once, without waiting for the delay.
  step.onAddressSearchChange('PO');
  expect(step.search.hasLookupFailed).toBe(false);
});

it('an address that was typed and not chosen is asked for in parts, none of which is called wrong yet', async () => {
  const { step, store, getAddressAutocomplete } = await openStep();
  getAddressAutocomplete.mockResolvedValue(suggest());
  step.onAddressSearchChange('Rose Cottage');
  // The first press only opens the fields; the second checks them. The two numbers before
  // streetName are empty as well but not required.
  await step.onContinue();
  expect([step.showManualFields, step.firstWrongFieldId]).toEqual([true, undefined]);
  await step.onContinue();
  expect([store.submit.mock.calls, step.firstWrongFieldId]).toEqual([[], 'streetName']);
});

it('when both halves are refused, the first one comes first, and the mistake here is still marked later', async () => {
  const address = { streetNumber: '5', streetName: 'High St', city: 'Leeds', postcode: '1', state: 'ENG' };
  const { step, store, context } = await openStep({ address });
  const message = 'validators.error_zip_code';
  const refusal = new KycSubmitValidationError(
    { nationalId: 'validators.error_format' },
    { postcode: message },
  );
  store.submit.mockRejectedValueOnce(refusal);
  await step.onContinue();
  expect(context.goBackToStep).toHaveBeenCalledWith('kyc-nationality');
  // goBackToStep has answered true, so the refusal was not thrown on, and the postcode's error has
  // to survive hiding and showing.
  step.onBeforeStepHide();
  await step.onBeforeStepShow();
  expect([step.firstWrongFieldId, step.getError('postcode')]).toEqual(['postcode', 'Enter a valid postcode']);
  expect(step.values.postcode).toBe('1');

  // Who cannot be led back is told here.
  store.submit.mockRejectedValueOnce(new KycSubmitValidationError({ nationalId: 'wrong' }, {}));
  // With no way back the refusal has to be told as a message, since no field of this step is
  // marked.
  context.goBackToStep.mockResolvedValueOnce(false);
  await step.onContinue();
  expect(step.submitErrorMessage).toContain('Check your details');
});

it('a form that cannot be loaded says so, and can be asked for again', async () => {
  const { step, store } = await openStep({ isOffline: true });
  // A failed load still hands out the step as input, only without a form.
  expect([step.input, step.form]).toEqual([step, undefined]);
  store.fetch.mockResolvedValueOnce();
  await step.onBeforeStepShow();
  expect(step.form).toBeDefined();
});
