/*
 * Translates the autofill hints of React Native into tokens of the HTML `autocomplete` attribute.
 * `autoComplete` goes first, and `contentType` decides only when that is absent or empty. A gap
 * means something different in each table: an `autoComplete` without an entry passes through
 * unchanged, while a content type without one yields undefined.
 */
import type { TextInputProps } from 'react-native';

/**
 * Keeps undefined, which stands for a field without a hint. The content type drops it, as it
 * serves as the key of a table.
 */
type AutoComplete = TextInputProps['autoComplete'];
type ContentType = NonNullable<TextInputProps['textContentType']>;

/** The names that browsers know, where they differ from those of the phones. */
const AUTO_COMPLETE_TOKENS: Partial<Record<NonNullable<AutoComplete>, string>> = {
  password: 'current-password',
  'password-new': 'new-password',
  'username-new': 'username',
  'sms-otp': 'one-time-code',
  'email-otp': 'one-time-code',
  '2fa-app-otp': 'one-time-code',
  'name-given': 'given-name',
  'name-middle': 'additional-name',
  'name-family': 'family-name',
  'name-prefix': 'honorific-prefix',
  'name-suffix': 'honorific-suffix',
  'postal-address': 'street-address',
  'postal-address-country': 'country-name',
  'postal-address-locality': 'address-level2',
  'postal-address-region': 'address-level1',
};

/**
 * Names that are the same on both sides, such as `username`, must be listed here too, or their
 * hint would be lost.
 */
const CONTENT_TYPE_TOKENS: Partial<Record<ContentType, string>> = {
  username: 'username',
  emailAddress: 'email',
  password: 'current-password',
  newPassword: 'new-password',
  oneTimeCode: 'one-time-code',
  telephoneNumber: 'tel',
  name: 'name',
  givenName: 'given-name',
  middleName: 'additional-name',
  familyName: 'family-name',
  birthdate: 'bday',
  fullStreetAddress: 'street-address',
  streetAddressLine1: 'address-line1',
  streetAddressLine2: 'address-line2',
  addressCity: 'address-level2',
  addressState: 'address-level1',
  postalCode: 'postal-code',
  countryName: 'country-name',
  none: 'off',
};

/** What a browser's password manager and autofill take a field for. */
export const getAutofillToken = (autoComplete: AutoComplete, contentType?: ContentType): AutoComplete =>
  (autoComplete
    ? (AUTO_COMPLETE_TOKENS[autoComplete] ?? autoComplete)
    : contentType && CONTENT_TYPE_TOKENS[contentType]) as AutoComplete;
