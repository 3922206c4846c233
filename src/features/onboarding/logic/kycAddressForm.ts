/*
 * Turns the client area's fields into the blocks of the address step, and reads the address it
 * already holds. Both go by the key order of getAddressKeys and rename keys with apiKeyToUiId, so
 * an address from readKnownAddress can be handed back as the typed one. The search and the state
 * are kept apart from the other parts, since each has a block of its own.
 */
import {
  ADDRESS_SEARCH_FIELD_ID,
  apiKeyToUiId,
  getAddressKeys,
  type KycResidentialAddress,
  LEAST_ADDRESS_FIELD_IDS,
} from './kycAddressFields';
import { createSelectBlock, createTextBlock } from './kycBlocks';
import {
  type KycAdditionalDetailsField,
  type KycResidentialAddressData,
  toAnswerOptions,
  toText,
} from './kycFields';
import { saysIfRequired } from './kycFieldValidators';

type Form = {
  fields: readonly KycAdditionalDetailsField[];
  /** What the user has typed so far. It goes before what the client area has. */
  address: KycResidentialAddress;
  countryIso2: string;
  licence: string;
};

/** What the user is asked about the address. */
export const buildResidentialAddressData = ({
  fields,
  address,
  countryIso2,
  licence,
}: Form): KycResidentialAddressData => {
  // A hidden field counts as absent, so neither a block nor a state comes of it.
  const find = (name: string) => fields.find(({ key, type }) => key === name && type !== 'hidden');
  const state = find('state');
  const states = toAnswerOptions(state?.data);
  const search = find('address');
  // The order comes from the keys, not from the reply. A key without a field gives an empty list,
  // which flatMap drops.
  const parts = getAddressKeys(countryIso2, licence).flatMap(
    (key) => (!['address', 'state'].includes(key) && find(key)) || [],
  );
  // One field that says whether it is required is enough for all to be taken at their word.
  const isTold = parts.some(saysIfRequired);
  return {
    countryIso2,
    licence,
    addressSearch: search && createTextBlock(search, { id: ADDRESS_SEARCH_FIELD_ID, value: '' }),
    residentialAddress: parts.map((field) => {
      const id = apiKeyToUiId(field.key);
      // An emptied field stays empty: only undefined falls back to the client area's value.
      const value = address[id as keyof KycResidentialAddress] ?? toText(field.value);
      // Undefined makes createTextBlock ask the field itself. Otherwise streetName and city are
      // required, and a postcode is not.
      const required = isTold ? undefined : LEAST_ADDRESS_FIELD_IDS.includes(id);
      return createTextBlock(field, { id, required, value });
    }),
    state:
      state && states.length > 0
        ? createSelectBlock(state, { answers: states, value: address.state || toText(state.value) })
        : undefined,
  };
};

/** The address that the client area has. */
export const readKnownAddress = (fields: readonly KycAdditionalDetailsField[]): KycResidentialAddress =>
  Object.fromEntries(
    getAddressKeys('', '').map((name) => [
      name === 'address' ? name : apiKeyToUiId(name),
      toText(fields.find(({ key }) => key === name)?.value),
    ]),
  );
