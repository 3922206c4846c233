import { isCountry } from './countries.ts';
import { getAge, isDay } from './dates.ts';
import { listEntities } from './registrationForm.ts';

export type RegistrationFields = {
  title?: string;
  country?: string;
  legalEntity?: string;
  username?: string;
  password?: string;
  phone?: string;
  firstName?: string;
  lastName?: string;
  secondSurname?: string;
  chineseName?: string;
  dateOfBirth?: string;
  communicationConsent?: boolean;
};

/** What the client area knows beside the form. */
type RegistrationSurroundings = {
  now: number;
  /** Whether somebody else has registered with this address or number. */
  isTaken: (contact: { email: string } | { phone: string }) => boolean;
};

type Field = keyof RegistrationFields;

/** By field, the keys of the texts that say what is wrong with it. */
type FieldErrors = Record<string, { errors: string[] }>;

const ADULT = 18;
const OLDEST = 120;
const LONGEST_NAME = 30;

const EMAIL = /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/;
const PHONE = /^\+[1-9]\d{7,14}$/;
const NAME = /^(?=.*\p{L})[\p{L}\p{M}'‘’´`.,/@()\- ]+$/u;
/** What people type to get past a form. */
const NO_NAME = /(\p{L})\1\1|^(test|asdf|qwerty|abc|none|unknown)$/iu;
const CHINESE_NAME = /^[\p{Script=Han}·•‧・． ]{2,}$/u;

const judgeName = (name: string): string | false =>
  (name.length > LONGEST_NAME && 'validation.name-too-long') ||
  ((!NAME.test(name) || NO_NAME.test(name)) && 'validators.name.invalid');

export const isStrongPassword = (password: string): boolean =>
  password.length >= 8 && [/\p{Ll}/u, /\p{Lu}/u, /\d/, /[^\p{L}\d\s]/u].every((rule) => rule.test(password));

const judgeBirthday = (birthday: string, now: number): string | false => {
  if (!isDay(birthday) || getAge(birthday, now) > OLDEST) return 'validators.date_of_birth.invalid';
  return getAge(birthday, now) < ADULT && 'validators.date_of_birth.too_young';
};

/** What is wrong with a value that is not empty. */
const judges: {
  [Name in Field]?: (
    value: string,
    fields: RegistrationFields,
    surroundings: RegistrationSurroundings,
  ) => string | false;
} = {
  title: (title) => !['Mr', 'Mrs', 'Ms', 'Mx'].includes(title) && 'validators.title.invalid',
  country: (country) => !isCountry(country) && 'validators.country.invalid',
  legalEntity: (entity, { country }) =>
    !listEntities(country).includes(entity) && 'validators.legal_entity.invalid',
  username: (email, _, { isTaken }) =>
    (!EMAIL.test(email) && 'validators.email.invalid') ||
    (isTaken({ email }) && 'validators.email.could_not_register'),
  password: (password) => !isStrongPassword(password) && 'validators.password.weak',
  phone: (phone, _, { isTaken }) =>
    (!PHONE.test(phone) && 'validators.phone.invalid') ||
    (isTaken({ phone }) && 'validators.phone.could_not_register'),
  firstName: judgeName,
  lastName: judgeName,
  secondSurname: judgeName,
  chineseName: (name) => !CHINESE_NAME.test(name) && 'validators.chinese_name.invalid',
  dateOfBirth: (birthday, _, { now }) => judgeBirthday(birthday, now),
};

const REQUIRED: readonly Field[] = [
  'country',
  'legalEntity',
  'phone',
  'firstName',
  'lastName',
  'dateOfBirth',
];

const toText = (value: unknown): string => String(value ?? '').trim();

/** What is wrong with the fields that were sent. One that is fine is listed without errors. */
export const judgeFields = (
  fields: RegistrationFields,
  surroundings: RegistrationSurroundings,
): FieldErrors =>
  Object.fromEntries(
    Object.entries(judges)
      .filter(([name]) => toText(fields[name as Field]))
      .map(([name, judge]) => {
        const error = judge(toText(fields[name as Field]), fields, surroundings);
        return [name, { errors: error ? [error] : [] }];
      }),
  );

/** Only what keeps somebody from being registered. Whoever has signed in needs no address and password. */
export const judgeRegistration = (
  fields: RegistrationFields,
  isSignedIn: boolean,
  surroundings: RegistrationSurroundings,
): FieldErrors | undefined => {
  const required: Field[] = [
    ...REQUIRED,
    ...(isSignedIn ? [] : (['username', 'password'] as const)),
    ...(fields.country === 'CN' ? (['chineseName'] as const) : []),
  ];
  const missing = required.filter((name) => !toText(fields[name]));
  const wrong = [
    ...missing.map((name) => [name, { errors: ['validation.required'] }] as const),
    ...Object.entries(judgeFields(fields, surroundings)).filter(([, { errors }]) => errors.length > 0),
  ];
  return wrong.length > 0 ? Object.fromEntries(wrong) : undefined;
};
