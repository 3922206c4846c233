import type { ValidationState } from '#/ui-kit/components/inputs/inputStyles';

const RULES = {
  minimalCharacterHasError: /^.{8,}$/su,
  lowerAndUpperCaseHasError: /\p{Ll}.*\p{Lu}|\p{Lu}.*\p{Ll}/su,
  numberCaseHasError: /\d/,
  symbolCaseHasError: /[^\p{L}\p{M}\d\s]/u,
};

type PasswordRule = keyof typeof RULES;
export type PasswordErrors = Record<PasswordRule, ValidationState>;

const judge = (getState: (rule: RegExp) => ValidationState): PasswordErrors =>
  Object.fromEntries(Object.entries(RULES).map(([name, rule]) => [name, getState(rule)])) as PasswordErrors;

/** What the identity provider wants of a new password. */
export const PasswordValidator = {
  getPasswordErrors: (password: string): PasswordErrors =>
    judge((rule) => (rule.test(password) ? 'valid' : 'invalid')),
  /** Before anything is typed. */
  getDefaultPasswordErrors: (): PasswordErrors => judge(() => 'unmet'),
  /** The same rules for password managers, which suggest a password by them. */
  getApplePasswordRules: (): string =>
    'minlength: 8; required: lower; required: upper; required: digit; required: [-!#$%&*?@_];',
};
