import { expect, it, vi } from 'vitest';
import type { ScaUser } from '#/network/client-area/clientAreaReplies';
import { HttpError } from '#/network/http/HttpError';
import type { KycAdditionalDetailsField } from '../logic/kycFields';
import type { KycAdditionalInformationDraft } from '../logic/toKycRequest';
import { type OnboardingLocalState, UNKNOWN_VERIFICATION } from '../logic/verificationInfo';
import { ScaKycAdditionalInformationStore } from './ScaKycAdditionalInformationStore';

const user = {
  firstName: 'Ann',
  lastName: 'Lee',
  dateOfBirth: '07-03-1990',
  country: 'GB',
  licence: 'scb',
} as ScaUser;

const COUNTRIES = { GB: 'United Kingdom', GR: 'Greece' };
const text = (key: string): KycAdditionalDetailsField => ({ key, type: 'text', value: '' });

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

const refuse = (children: object) => {
  const body = { code: 422, errors: { children } };
  return new HttpError('Refused', { status: 422, endpoint: '', text: JSON.stringify(body) }, body);
};

/** The client area, which takes what is sent and then knows it. */
const startStore = async () => {
  let localState: OnboardingLocalState = {};
  let stored: KycAdditionalInformationDraft | undefined;
  const server = { isVerified: false, values: { country: 'GB' } as Record<string, string> };
  const getInfo = () => ({
    ...UNKNOWN_VERIFICATION,
    user,
    isPersonalDetailsVerified: server.isVerified,
    localState,
  });
  const putKyc = vi.fn(async (details: object) => {
    server.isVerified = true;
    Object.assign(server.values, details);
  });
  const store = new ScaKycAdditionalInformationStore({
    stores: {
      networkStore: {
        scaHttpClient: {
          getKyc: async () =>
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
  await store.submit({ nationality });
  expect([putKyc.mock.calls, getStored()]).toEqual([[], { nationality }]);
  await store.submit({ residentialAddress: address });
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
        zipCode: 'LS1 1AA',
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
  store.keep({ nationality: { nationality: 'GB' } });
  await store.submit({ residentialAddress: address });
  expect([putKyc.mock.calls, getLocalState()]).toEqual([[], { isKycNationalityCompleted: false }]);
});

it('asks for no postcode where there are none', async () => {
  const { store } = await startStore();
  const { residentialAddress } = store.getResidentialAddressData();
  const required = residentialAddress.filter((block) => block.required).map(({ id }) => id);
  expect(required).toEqual(['streetNumber', 'streetName', 'city']);
});

it('sends a refused number again only with the address, which stays', async () => {
  const { store, putKyc, getLocalState, getStored } = await startStore();
  await store.submit({ nationality });
  putKyc.mockRejectedValueOnce(
    refuse({
      nationalId: { errors: ['wrong'] },
      zipCode: { errors: ['no code'] },
      dateOfBirth: { errors: [] },
    }),
  );
  await expect(store.submit({ residentialAddress: address })).rejects.toMatchObject({
    nationalityFieldErrors: { nationalId: 'wrong' },
    addressFieldErrors: { postcode: 'no code' },
  });
  expect(store.nationalityFieldErrors).toEqual({ nationalId: 'wrong' });
  expect(getLocalState()).toEqual({ isKycNationalityCompleted: false });
  expect(getStored()).toEqual({ nationality, residentialAddress: address });

  await store.submit({ nationality: { ...nationality, nationalId: 'CD5678' } });
  expect([putKyc.mock.calls.length, getLocalState()]).toEqual([1, { isKycNationalityCompleted: true }]);
  await store.submit({ residentialAddress: address });
  expect(putKyc).toHaveBeenLastCalledWith(expect.objectContaining({ nationalId: 'CD5678' }));
});

it('keeps what got lost, and takes what has arrived without a reply for sent', async () => {
  const { store, server, putKyc, getStored } = await startStore();
  const lost = new Error('The connection was cut');
  await store.submit({ nationality });
  putKyc.mockRejectedValueOnce(lost);
  await expect(store.submit({ residentialAddress: address })).rejects.toBe(lost);
  expect(getStored()).toEqual({ nationality, residentialAddress: address });
  putKyc.mockImplementationOnce(async () => {
    server.isVerified = true;
    throw lost;
  });
  await store.submit({ residentialAddress: address });
  expect(getStored()).toBeUndefined();
});

it('sends a change of what has been accepted at once, and nothing without a change', async () => {
  const { store, server, putKyc } = await startStore();
  Object.assign(server, { isVerified: true });
  Object.assign(server.values, { nationality: 'GR', nationalId: 'AB1234', city: 'Leeds', state: 'ENG' });
  await store.fetch();
  expect(store.nationalityAnswers).toEqual(nationality);
  await store.submit({ nationality });
  expect(putKyc).not.toHaveBeenCalled();
  await store.submit({ nationality: { nationality: 'GB' } });
  expect(putKyc).toHaveBeenCalledWith(
    expect.objectContaining({ nationality: 'GB', city: 'Leeds', state: 'ENG' }),
  );
});
