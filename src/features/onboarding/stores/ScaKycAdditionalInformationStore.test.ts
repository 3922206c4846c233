/*
 * Plays the client area for the store: a form that gives back what putKyc has taken, a verified
 * flag, and a draft and local state held in variables. An applicant's details come in two parts,
 * nationality and residentialAddress, which a test either keeps while they are being typed or
 * submits. The assertions follow three traces of that: the calls of putKyc, the draft left on the
 * device, and the notes in local state of which part is completed.
 */
import { expect, it, vi } from 'vitest';
import type { ScaUser } from '#/network/client-area/clientAreaReplies';
import { HttpError } from '#/network/http/HttpError';
import { KycSubmitValidationError } from '../logic/KycSubmitValidationError';
import { buildResidentialAddressData } from '../logic/kycAddressForm';
import type { KycAdditionalDetailsField } from '../logic/kycFields';
import type { KycAdditionalInformationDraft } from '../logic/toKycRequest';
import { type OnboardingLocalState, UNKNOWN_VERIFICATION } from '../logic/verificationInfo';
import { ScaKycAdditionalInformationStore } from './ScaKycAdditionalInformationStore';

/**
 * The date has the day first: 07-03-1990 has to leave as 1990-03-07 in the request.
 */
const user = {
  firstName: 'Ann',
  lastName: 'Lee',
  dateOfBirth: '07-03-1990',
  country: 'CY',
  licence: 'scb',
} as ScaUser;

const COUNTRIES = { GB: 'United Kingdom', GR: 'Greece' };
const text = (key: string): KycAdditionalDetailsField => ({ key, type: 'text', value: '' });

/**
 * The spaces around plotNo and city are there to be trimmed, so ' 7 ' is sent as '7'. The postcode
 * goes by the name zipCode in the form and in the request.
 */
const address = {
  address: '12 5 High St',
  buildingNumber: '12',
  streetNumber: '5',
  streetName: 'High St',
  plotNo: ' 7 ',
  city: ' Leeds ',
  postcode: 'LS1 1AA',
  state: 'ENG',
};
const nationality = { nationality: 'GR', nationalId: 'AB1234' };

/**
 * Errors hang under the key of their field, each with a list of messages. The same body is given
 * as text and as an object.
 */
const refuse = (children: object) => {
  const body = { code: 422, errors: { children } };
  return new HttpError('Refused', { status: 422, endpoint: '', text: JSON.stringify(body) }, body);
};

/** The client area, which takes what is sent and then knows it. */
const startStore = async (guesses: Record<string, string> = {}) => {
  // Guesses are values that the form already holds before the applicant has sent anything.
  let localState: OnboardingLocalState = {};
  let stored: KycAdditionalInformationDraft | undefined;
  // Tests change this object between calls to decide the next reply. A form set here replaces the
  // usual list of fields entirely, even if it is no list.
  const server = {
    isVerified: false,
    values: { country: 'GB', ...guesses } as Record<string, string>,
    form: undefined as unknown,
  };
  // Built anew on each call, so that a change of server or localState shows at the next question.
  const getInfo = () => ({
    ...UNKNOWN_VERIFICATION,
    user,
    isPersonalDetailsVerified: server.isVerified,
    localState,
  });
  // Merges the details into the values, so the next getKyc returns them, and verifies them at
  // once. Tests that need a refusal, a lost reply or a slow verification replace this for one
  // call.
  const putKyc = vi.fn(async (details: object) => {
    server.isVerified = true;
    Object.assign(server.values, details);
  });
  const store = new ScaKycAdditionalInformationStore({
    stores: {
      networkStore: {
        scaHttpClient: {
          getKyc: async () =>
            server.form ??
            [
              { key: 'country', type: 'select', data: COUNTRIES },
              { key: 'nationality', type: 'select', data: COUNTRIES },
              ...['nationalId', 'buildingNumber', 'plotNo', 'streetNumber', 'streetName', 'city'].map(text),
              { ...text('zipCode'), type: 'hidden' },
              { key: 'state', type: 'select', data: { ENG: 'England' } },
            ].map((field) => ({ ...field, value: server.values[field.key] ?? '' })),
          putKyc,
        },
      },
    },
    verificationStore: {
      getVerificationInfoSnapshot: getInfo,
      fetchVerificationInfo: async () => ({ info: getInfo(), isFresh: true }),
      // A patch leaves the other notes as they are, so the tests see exactly which ones the store
      // has touched.
      updateLocalState: async (patch) => {
        localState = { ...localState, ...patch };
      },
    },
    storage: {
      tag: '',
      getSync: () => stored,
      setSync: (draft) => {
        stored = draft;
      },
    },
  });
  await store.fetch();
  return { store, server, putKyc, getLocalState: () => localState, getStored: () => stored };
};

it('sends everything with the address, and then keeps nothing on the device', async () => {
  const { store, putKyc, getStored } = await startStore();
  // Nothing is sent for the nationality alone, however often it is submitted: it waits in the
  // draft for the address.
  await store.submit({ nationality });
  await store.submit({ nationality });
  expect([putKyc.mock.calls, getStored()]).toEqual([[], { nationality }]);
  store.keep({ residentialAddress: address });
  // The submitted postcode wins over the one kept before. Its digits come from two Arabic sets and
  // have to arrive as 11511. The country in the request is GB, which the form holds and the
  // address does not name.
  await store.submit({ residentialAddress: { ...address, postcode: '١١٥۱۱' } });
  expect(putKyc.mock.calls).toEqual([
    [
      {
        address: '12 5 High St',
        address2: '',
        buildingNumber: '12',
        city: 'Leeds',
        country: 'GB',
        dateOfBirth: '1990-03-07',
        firstName: 'Ann',
        lastName: 'Lee',
        nationality: 'GR',
        state: 'ENG',
        streetName: 'High St',
        streetNumber: '5',
        zipCode: '11511',
        plotNo: '7',
        nationalId: 'AB1234',
      },
    ],
  ]);
  expect(getStored()).toBeUndefined();
});

it('has to be told again that the nationality is finished once it is changed', async () => {
  const { store, putKyc, getLocalState } = await startStore();
  await store.submit({ nationality });
  // Keeping a different nationality takes back the note that it is completed. The address
  // submitted next therefore sends nothing, as it would carry a nationality that nobody has
  // confirmed.
  store.keep({ nationality: { nationality: 'GB' } });
  await store.submit({ residentialAddress: address });
  expect([putKyc.mock.calls, getLocalState()]).toEqual([[], { isKycNationalityCompleted: false }]);
});

it.each([
  ['a form that says nothing of it, for a street and a city', {}, ['streetName', 'city']],
  ['any other form, for what it requires', { city: true, zipCode: false }, ['city']],
])('asks in %s', (_, requirements: Record<string, boolean>, expected) => {
  // A key without a requirement gets an empty list as attr. In the first case this holds for all
  // the fields; in the second, city is required, zipCode is expressly not, and the street name is
  // no longer asked for.
  const fields = ['streetNumber', 'streetName', 'city', 'zipCode'].map((key) => ({
    ...text(key),
    attr: key in requirements ? { required: requirements[key] } : [],
  }));
  const { residentialAddress } = buildResidentialAddressData({
    fields,
    address: {},
    countryIso2: 'IE',
    licence: 'scb',
  });
  // A blank tells the required fields apart: theirs is the validate that returns something for it.
  expect(residentialAddress.filter(({ validate }) => validate(' ')).map(({ id }) => id)).toEqual(expected);
});

it('sends a refused number again only with the address, which stays', async () => {
  const { store, putKyc, getLocalState, getStored } = await startStore();
  await store.submit({ nationality });
  // One refusal touches both parts. The message for zipCode comes back under postcode, and
  // dateOfBirth, whose list is empty, leaves no entry among the errors of the nationality.
  putKyc.mockRejectedValueOnce(
    refuse({
      nationalId: { errors: ['wrong'] },
      placeOfBirth: { errors: ['unknown'] },
      zipCode: { errors: ['no code'] },
      dateOfBirth: { errors: [] },
    }),
  );
  await expect(store.submit({ residentialAddress: address })).rejects.toMatchObject({
    nationalityFieldErrors: { nationalId: 'wrong', placeOfBirth: 'unknown' },
    addressFieldErrors: { postcode: 'no code' },
  });
  store.forgetNationalityFieldError('nationalId');
  expect(store.nationalityFieldErrors).toEqual({ placeOfBirth: 'unknown' });
  expect(getLocalState()).toEqual({ isKycNationalityCompleted: false });
  expect(getStored()).toEqual({ nationality, residentialAddress: address });

  // The corrected number completes the nationality again but is not sent yet: the count stays at 1
  // until the address is submitted, and a successful request then clears the errors.
  await store.submit({ nationality: { ...nationality, nationalId: 'CD5678' } });
  expect([putKyc.mock.calls.length, getLocalState()]).toEqual([1, { isKycNationalityCompleted: true }]);
  await store.submit({ residentialAddress: address });
  expect(putKyc).toHaveBeenLastCalledWith(expect.objectContaining({ nationalId: 'CD5678' }));
  expect(store.nationalityFieldErrors).toEqual({});
});

it('keeps what got lost, and takes what has arrived without a reply for sent', async () => {
  const { store, server, putKyc, getStored } = await startStore();
  const lost = new Error('The connection was cut');
  await store.submit({ nationality });
  putKyc.mockRejectedValueOnce(lost);
  // An error that is no refusal reaches the caller as the same object, and both parts stay in the
  // draft.
  await expect(store.submit({ residentialAddress: address })).rejects.toBe(lost);
  expect(getStored()).toEqual({ nationality, residentialAddress: address });
  expect(store.isBeingChanged('residentialAddress')).toBe(false);
  // Here the details have arrived and just the reply is lost. As the client area now has them
  // verified, submit resolves and the draft goes; in the failure before, isVerified was still
  // false.
  putKyc.mockImplementationOnce(async () => {
    server.isVerified = true;
    throw lost;
  });
  await store.submit({ residentialAddress: address });
  expect(getStored()).toBeUndefined();
});

it('an address that is refused alone leaves the nationality finished', async () => {
  const { store, putKyc, getLocalState } = await startStore();
  await store.submit({ nationality });
  putKyc.mockRejectedValueOnce(refuse({ zipCode: { errors: ['no code'] } }));
  await expect(store.submit({ residentialAddress: address })).rejects.toBeInstanceOf(
    KycSubmitValidationError,
  );
  // With no error on a field of the nationality its note stays true, unlike after the refusal of
  // nationalId above.
  expect(getLocalState()).toEqual({ isKycNationalityCompleted: true });
});

it('takes nothing for an answer that the client area has only guessed, and no form that is none', async () => {
  // The form says GB, but nothing has been sent or verified, so it must not appear as the
  // applicant's answer.
  const { store, server } = await startStore({ nationality: 'GB' });
  expect(store.nationalityAnswers).toEqual({});
  server.form = {};
  server.isVerified = true;
  await expect(store.fetch()).rejects.toThrow('no list');
  // A required choice with nothing to choose from could never be answered, so fetch rejects the
  // form.
  server.form = [{ key: 'nationality', type: 'select', data: [], attr: { required: true } }];
  await expect(store.fetch()).rejects.toThrow('no country');
});

/** The client area has accepted everything, and takes a while to verify it. */
const startAccepted = async () => {
  const started = await startStore();
  const { store, server, putKyc } = started;
  // Stores the values but leaves isVerified false, which is the state between acceptance and
  // verification.
  putKyc.mockImplementationOnce(async (details) => {
    Object.assign(server.values, details);
  });
  await store.submit({ nationality });
  await store.submit({ residentialAddress: address });
  // The tests that start from here count their own requests from zero.
  putKyc.mockClear();
  // Lets the store read the form again with the accepted values in it.
  await store.fetch();
  return started;
};

it('sends a change of what has been accepted at once, and nothing without a change', async () => {
  const { store, server, putKyc, getStored } = await startAccepted();
  server.isVerified = true;
  expect(store.nationalityAnswers).toEqual(nationality);
  await store.submit({ nationality });
  expect(putKyc).not.toHaveBeenCalled();

  const change = { nationality: { nationality: 'GB' } };
  store.keep(change);
  expect(store.isBeingChanged('nationality')).toBe(true);
  const lost = new Error('The connection was cut');
  putKyc.mockRejectedValueOnce(lost);
  // The client area was verified before this request, so the flag alone does not prove that the
  // change has arrived: the error is passed on and the change stays in the draft.
  await expect(store.submit(change)).rejects.toBe(lost);
  // It is asked for again, also by somebody who leaves and comes back.
  store.forget();
  expect([store.isBeingChanged('nationality'), getStored()]).toEqual([true, change]);
  await store.submit(change);
  // The request is complete although one part was changed: city and state come from what the
  // client area already holds.
  expect(putKyc).toHaveBeenLastCalledWith(
    expect.objectContaining({ nationality: 'GB', city: 'Leeds', state: 'ENG' }),
  );
  expect([store.isBeingChanged('nationality'), getStored()]).toEqual([false, undefined]);
});

it('notes what was sent until it is verified, and leaves alone what is being changed', async () => {
  const { store, server, putKyc, getLocalState } = await startAccepted();
  const sent = { isKycNationalityCompleted: true, isKycResidentialAddressCompleted: true };
  server.isVerified = true;
  // Once the details are verified the notes have done their work, and forget sets both back to
  // false.
  store.forget();
  expect(getLocalState()).toEqual({
    isKycNationalityCompleted: false,
    isKycResidentialAddressCompleted: false,
  });
  // The client area also takes its time to verify a change.
  putKyc.mockImplementationOnce(async () => {
    // The change is taken but not yet verified, so both notes have to be true again to stand in
    // for the verification.
    server.isVerified = false;
  });
  await store.submit({ residentialAddress: { ...address, city: 'York' } });
  expect([putKyc.mock.calls.length, getLocalState()]).toEqual([1, sent]);

  server.isVerified = true;
  // This address is kept without being submitted. The later forget must then leave the notes as
  // they are, although isVerified is true.
  store.keep({ residentialAddress: { ...address, city: 'Lo' } });
  await store.submit({ nationality: { nationality: 'GB' } });
  store.forget();
  expect([store.isBeingChanged('nationality'), getLocalState()]).toEqual([false, sent]);
});

it.each([
  [{ residentialAddress: { ...address, city: 'Lo' } }, { nationality: { nationality: 'GB' } }],
  [{ nationality: { nationality: 'GB', nationalId: '1' } }, { residentialAddress: address }],
])('sends no accepted part that is only half changed: %j', async (half, other) => {
  const { store, putKyc, getStored } = await startAccepted();
  // An accepted part is otherwise sent as soon as it is submitted. Here the other part is still
  // half typed, so the request waits and the draft holds both.
  store.keep(half);
  await store.submit(other);
  expect([putKyc.mock.calls, getStored()]).toEqual([[], { ...half, ...other }]);
  // The address step comes last, and sends both.
  await store.submit({ nationality: { nationality: 'GB' } });
  // Both parts are now submitted in full, and one request carries them together.
  await store.submit({ residentialAddress: address });
  expect(putKyc).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ nationality: 'GB' }));
});
