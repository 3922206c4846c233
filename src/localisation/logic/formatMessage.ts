import { logger } from '#/logging/logger';
import { compileMessage } from './compileMessage';
import type { MessageValues } from './messageTypes';

/** Where a screen puts a link or a part in another style. It looks for the name in braces. */
const PLACE = /^highlighted|Link$/;

/** A value that is missing leaves its name in braces. */
const fillGaps = (text: string, values: MessageValues): MessageValues =>
  new Proxy(values, {
    has: () => true,
    get: (given, name: string) => {
      if (given[name] !== undefined && given[name] !== null) return given[name];
      if (!PLACE.test(name)) logger.warn(`[formatMessage] "${text}" lacks its value "${name}"`);
      return `{${name}}`;
    },
  });

/** A message with its values in it; nothing when its syntax is broken. */
export const formatMessage = (
  text: string,
  language: string,
  values: MessageValues = {},
): string | undefined => {
  if (!text.includes('{')) return text;
  try {
    return String(compileMessage(text, language).format(fillGaps(text, values)));
  } catch (error) {
    logger.warn(`[formatMessage] "${text}" cannot be formatted`, error);
    return undefined;
  }
};
