import type { MessageKey } from '#/localisation/logic/messageTypes';
import { toReason } from './toReason';

const PREFIX = 'kycNationalityScreen.validatorMessages.';

/**
 * The text for a message of the client area: the app's own where it has one. Some messages come as sentences, and
 * a key without a text is made readable.
 */
export const resolveValidatorMessage = (
  message: string | null | undefined,
  translate: (key: MessageKey) => string,
): string | undefined => {
  if (!message) return undefined;
  const key = `${PREFIX}${message.replaceAll('.', '-')}`;
  const text = translate(key as MessageKey);
  if (text && text !== key) return text;
  if (message.includes(' ')) return toReason(message) ?? translate('registerErrors.validation');
  const words = message
    .replace(/^validators\./, '')
    .replace(/[\s._-]+/g, ' ')
    .trim();
  return words.charAt(0).toUpperCase() + words.slice(1);
};
