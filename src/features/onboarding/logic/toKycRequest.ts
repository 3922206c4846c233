/*
 * Flattens the two drafts and the known user into one record of strings for the client area.
 * Fields without an answer go as empty strings, except two address parts that are left out when
 * empty.
 */
import { DateOfBirthValidator } from '#/features/registration/logic/DateOfBirthValidator';
import type { ScaUser } from '#/network/client-area/clientAreaReplies';
import { toWesternDigits } from '#/ui-kit/components/dates/dateInputText';
import type { KycResidentialAddress } from './kycAddressFields';
import type { KycNationalityAnswers } from './kycNationalityFields';

export type KycAdditionalInformationDraft = {
  nationality?: KycNationalityAnswers;
  residentialAddress?: KycResidentialAddress;
};

type Resident = { country: string; user: ScaUser | undefined };

/** The personal details as the client area wants them, under its own names. */
export const toKycRequest = (
  { nationality, residentialAddress: address = {} }: KycAdditionalInformationDraft,
  { country, user }: Resident,
): Record<string, string> => {
  // Also copes with an address that was never filled in, since the draft's part defaults to an
  // empty object.
  const read = (part: keyof KycResidentialAddress): string => address[part]?.trim() ?? '';
  const plotNo = read('plotNo');
  const addressAdditionalInfo = read('addressAdditionalInfo');
  // A date that cannot be converted to the storage format is sent as it came.
  const dateOfBirth = user?.dateOfBirth ?? '';
  // The nationality answers are spread last, so they replace the empty nationality above them.
  return {
    address: read('address'),
    address2: read('address2'),
    buildingNumber: read('buildingNumber'),
    city: read('city'),
    country,
    dateOfBirth: DateOfBirthValidator.toStorageDate(dateOfBirth) ?? dateOfBirth,
    firstName: user?.firstName ?? '',
    lastName: user?.lastName ?? '',
    nationality: '',
    state: read('state'),
    streetName: read('streetName'),
    streetNumber: read('streetNumber'),
    zipCode: toWesternDigits(read('postcode')),
    ...(plotNo && { plotNo }),
    ...(addressAdditionalInfo && { addressAdditionalInfo }),
    ...nationality,
  };
};
