/** What a person answers in the registration, as it is before they do. */
export class RegisterFormValues {
  /** Where they live, as a two-letter code. */
  country = '';
  /** The country whose dial code stands before the number. */
  phoneCountry = 'US';
  legalEntity = 'individual';
  phone = '';
  username = '';
  password = '';
  firstName = '';
  lastName = '';
  secondSurname = '';
  chineseName = '';
  /** As in "1990-03-31". */
  dateOfBirth = '';
  /** Whether the broker may write to them. */
  communicationConsent: boolean | undefined = undefined;
}

export const copyAnswers = (form: RegisterFormValues): Partial<RegisterFormValues> => {
  const names = Object.keys(new RegisterFormValues()) as (keyof RegisterFormValues)[];
  return Object.fromEntries(names.map((name) => [name, form[name]]));
};
