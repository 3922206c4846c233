/**
 * Knows which national number a person is identified by, how it is written and what the app calls
 * it. Most nationalities listed have a single number in IDENTIFIERS; a few let people choose among
 * documents in IDENTIFIER_CHOICES. The form takes its labels from both tables, and the check of
 * the details goes through findIdentifier and needsIdentifier. A nationality belongs in one table
 * only, because findIdentifier looks into IDENTIFIERS first and would never reach the choices.
 */
type Identifier = {
  /** What the app calls it. */
  label: string;
  /**
   * Anchored at both ends, so the whole number has to fit. It tests the form alone, no check
   * digits.
   */
  pattern: RegExp;
  /**
   * Lets the number be left empty, as for GB. One that is given still has to fit the pattern.
   */
  isOptional?: true;
};

/** The number by which each country knows its people, by nationality. */
export const IDENTIFIERS: Readonly<Record<string, Identifier>> = {
  BE: { label: 'national_number', pattern: /^\d{2}\.?\d{2}\.?\d{2}-?\d{3}\.?\d{2}$/ },
  BR: { label: 'national_identification_number_br', pattern: /^\d{3}\.?\d{3}\.?\d{3}-?\d{2}$/ },
  CL: { label: 'national_id_cl', pattern: /^\d{1,2}\.?\d{3}\.?\d{3}-?[\dK]$/i },
  CY: { label: 'national_passport_number', pattern: /^[A-Z]\d{6,8}$/i },
  CZ: { label: 'national_identification_number_cz', pattern: /^\d{6}\/?\d{3,4}$/ },
  DK: { label: 'cpr_number', pattern: /^\d{6}-?\d{4}$/ },
  EE: { label: 'personal_identification_number_ee', pattern: /^\d{11}$/ },
  ES: { label: 'nif_id_number', pattern: /^(\d{8}|[XYZ]\d{7})[A-Z]$/i },
  FI: { label: 'personal_identity_code', pattern: /^\d{6}[-+A]\d{3}[\dA-Y]$/i },
  GB: { label: 'national_insurance_number', pattern: /^[A-Z]{2} ?(\d{2} ?){3}[A-D]$/i, isOptional: true },
  GR: { label: 'dss_number', pattern: /^\d{10}$/ },
  HR: { label: 'personal_identification_number_hr', pattern: /^\d{11}$/ },
  IT: { label: 'code_fiscale', pattern: /^[A-Z]{6}\d{2}[A-Z]\d{2}[A-Z]\d{3}[A-Z]$/i },
  LT: { label: 'personal_code', pattern: /^\d{11}$/ },
  PT: { label: 'nif_id_number', pattern: /^\d{9}$/ },
  RO: { label: 'national_identification_number_ro', pattern: /^[1-9]\d{12}$/ },
  SE: { label: 'personal_number', pattern: /^(\d{2})?\d{6}[-+]?\d{4}$/ },
  SI: { label: 'personal_identification_number_si', pattern: /^\d{13}$/ },
  ZA: { label: 'national_identification_number_za', pattern: /^\d{13}$/ },
};

/** Where people choose by which of their documents they are known. */
export const IDENTIFIER_CHOICES: Readonly<Record<string, Readonly<Record<string, Identifier>>>> = {
  MT: {
    identityCard: { label: 'national_id_mt', pattern: /^\d{7}[A-Z]$/i },
    passport: { label: 'national_passport_number', pattern: /^\d{7}$/ },
  },
  PL: {
    pesel: { label: 'national_identification_number_pl', pattern: /^\d{11}$/ },
    tax: { label: 'tax_number_pl', pattern: /^\d{3}-?\d{3}-?\d{2}-?\d{2}$/ },
  },
};

/**
 * The type matters only for nationalities with a choice: "PL" with "pesel" finds the number of 11
 * digits, "PL" without a type finds nothing, and "IT" ignores the type.
 */
export const findIdentifier = (nationality: string, type = ''): Identifier | undefined =>
  IDENTIFIERS[nationality] ?? IDENTIFIER_CHOICES[nationality]?.[type];

/**
 * Nationalities in neither table, such as DE, need no number.
 */
export const needsIdentifier = (nationality: string): boolean =>
  nationality in IDENTIFIER_CHOICES || (nationality in IDENTIFIERS && !IDENTIFIERS[nationality]?.isOptional);
