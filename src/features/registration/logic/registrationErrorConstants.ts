import { env } from '#/network/config/env';

/** The client area's error keys that call for the could-not-register content in place of a translated line. */
export const LINKED_REGISTRATION_ERROR_KEYS: readonly string[] = [
  'validators.email.could_not_register',
  'validators.phone.could_not_register',
];

/** In keys without a text: somebody has registered with this address or number. */
export const ALREADY_REGISTERED = /already|duplicate|exists|in_?use|registered|taken|unique/i;

export const SUPPORT_EMAIL_HREF = `mailto:${env.SUPPORT_EMAIL ?? `support@${env.PRIMARY_DOMAIN}`}`;

/** The client area's page for a forgotten password. */
export const RESET_PASSWORD_PATH = '/reset-password';

/** The identity provider's code for a log-in or a sign-up that only pages on the web can finish. */
export const REQUIRES_VERIFICATION = 'requires_verification';
