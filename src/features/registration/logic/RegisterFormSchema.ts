/** One question of the client area's registration form. The server's word is checked where it is read. */
type RegisterFormField = {
  /**
   * Only the key is relied on. The other parts are `unknown`, so each reader has to check their
   * shape before use.
   */
  key: string;
  value?: unknown;
  data?: unknown;
  preferredChoices?: unknown;
  extra?: unknown;
};

export type ScaRegisterForm = RegisterFormField[];

export type CountryOption = { iso2: string; name: string };

type Data = Record<string, unknown>;

/**
 * Arrays are objects too, so they are ruled out by name.
 */
const isRecord = (value: unknown): value is Data =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * One value that is not a string disqualifies the whole record, while an empty record passes.
 */
const isTextRecord = (value: unknown): value is Record<string, string> =>
  isRecord(value) && Object.values(value).every((text) => typeof text === 'string');

const findField = (form: ScaRegisterForm, key: string) => form.find((field) => field.key === key);

/**
 * A missing field, another type and an empty string all count as no preset.
 */
const getPreset = (form: ScaRegisterForm, key: string): string | undefined => {
  const value = findField(form, key)?.value;
  return typeof value === 'string' && value ? value : undefined;
};

/** The choices that hold only for some countries or licences. */
const listVariants = ({ extra }: RegisterFormField): { condition: Data; data: unknown }[] => {
  // Yields `false` if `extra` is no record. The next check turns that down as well, so a gap at
  // any level ends in an empty list.
  const dependency = isRecord(extra) && extra.dependency;
  const variants = isRecord(dependency) && dependency.multiData;
  return Array.isArray(variants)
    ? variants.filter(
        (variant) =>
          isRecord(variant) &&
          isRecord(variant.condition) &&
          (isRecord(variant.data) || Array.isArray(variant.data)),
      )
    : [];
};

/** What the registration reads out of the client area's form. */
export const RegisterFormSchema = {
  getServerDefaultCountry: (form: ScaRegisterForm) => getPreset(form, 'country'),

  /** The preferred countries first, then all others by name. */
  getCountryOptions: (form: ScaRegisterForm): CountryOption[] => {
    // Without a country field both parts are undefined, and the next line returns an empty list.
    const { data, preferredChoices } = findField(form, 'country') ?? {};
    if (!isTextRecord(data)) return [];
    const preferred: string[] = Array.isArray(preferredChoices) ? preferredChoices : [];
    // Codes reach this only after a check against `data` or from its own keys, so the name exists.
    // With AT, DE and NL in `data` and NL and XX preferred, XX is dropped and the order is NL,
    // then Austria and Germany by name.
    const toOption = (iso2: string) => ({ iso2, name: data[iso2]! });
    return [
      ...preferred.filter((iso2) => Object.hasOwn(data, iso2)).map(toOption),
      ...Object.keys(data)
        .filter((iso2) => !preferred.includes(iso2))
        .map(toOption)
        .sort((one, other) => one.name.localeCompare(other.name)),
    ];
  },

  getLegalEntityOptions: (form: ScaRegisterForm, country: string): string[] => {
    const field = findField(form, 'legalEntity');
    if (!field) return [];
    // An empty country becomes undefined, so that it counts as not answered.
    const answers: Data = { country: country || undefined, licence: getPreset(form, 'licence') };
    // The first variant whose conditions all hold is taken. One that asks for country NL and
    // licence A fails if only the country fits, and an empty condition fits everything.
    const variant = listVariants(field).find(({ condition }) =>
      Object.entries(condition).every(([key, value]) => answers[key] === value),
    );
    // A variant replaces the field's own choices and is not merged with them. The result is the
    // keys; choices in the form of an array give an empty list.
    const data = variant ? variant.data : field.data;
    return isTextRecord(data) ? Object.keys(data) : [];
  },
};
