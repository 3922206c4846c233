/*
 * Finds the texts of an address field by its label or id, and the label of the state field by its
 * country.
 */
import type { StringTable } from '#/localisation/logic/messageTypes';
import type { KycTextBlock } from '../../logic/kycFields';

type Texts = StringTable['kycResidentialAddressScreen'];

type FieldTexts = { label: string; placeholder?: string };

type Table<Value> = Readonly<Record<string, Value | undefined>>;

/** The client area may name a field as its country does. */
export const getFieldTexts = (texts: Texts, { id, label, required }: KycTextBlock): FieldTexts => {
  const own: Table<FieldTexts> = {
    buildingNumber: texts.buildingNumber,
    plotNo: texts.plotNo,
    streetName: texts.streetName,
    streetNumber: texts.streetNumber,
    address2: texts.address2,
    addressAdditionalInfo: texts.addressAdditionalInfo,
    city: texts.cityTown,
    postcode: texts.postcode,
  };
  const name = (texts.fieldLabels as Table<string>)[label.trim()];
  // Without a translated name the id decides, and an unknown id shows the label as it came.
  if (!name) return own[id] ?? { label };
  // The name replaces the label kept for the id, but the placeholder from there stays.
  return { ...own[id], label: required ? name : `${name} ${texts.optionalSuffix}` };
};

export const getStateLabel = ({ stateProvince }: Texts, countryIso2: string): string => {
  const own: Table<string> = { AE: stateProvince.labelUae, PH: stateProvince.labelProvince };
  // Input such as " ph " becomes PH and gets the province label, while DE falls back to the
  // general one.
  return own[countryIso2.trim().toUpperCase()] ?? stateProvince.label;
};
