/*
 * Describes the values that fault settings may take, each as a text saying what is expected next
 * to a check that accepts or refuses an unknown value. The checks convert nothing, so the string
 * "5" is no number here.
 */
import { ProtoOrvoErrorCodes } from '../src/protocol/generated/envelope.ts';

/**
 * Negative codes are dropped, and so would be any names among the values, since text that is no
 * number fails the comparison.
 */
const ERROR_CODES: readonly unknown[] = Object.values(ProtoOrvoErrorCodes).filter((code) => code >= 0);
const LONGEST_MS = 3_600_000;

export const flag = { expected: 'true or false', accepts: (value: unknown) => typeof value === 'boolean' };
export const duration = {
  expected: `a number of milliseconds from 0 to ${LONGEST_MS}`,
  // Both limits are allowed; NaN and Infinity fail.
  accepts: (value: unknown) => typeof value === 'number' && value >= 0 && value <= LONGEST_MS,
};
export const seconds = {
  expected: 'a number of seconds from 0 to 3600',
  accepts: (value: unknown) => typeof value === 'number' && value >= 0 && value <= 3600,
};
export const rate = {
  expected: 'a number from 0 to 10000',
  accepts: (value: unknown) => typeof value === 'number' && value >= 0 && value <= 10_000,
};
export const errorCode = {
  expected: `an error code of the connector, one of ${ERROR_CODES.join(', ')}`,
  accepts: (value: unknown) => ERROR_CODES.includes(value),
};

/**
 * The type, the message and the check all derive from this list, so a new kind is added here
 * alone.
 */
const LOSSES = ['502', '504', 'empty', 'hang', 'cut'] as const;

/** What a caller gets for a reply: a gateway's error, a 200 without a body, nothing, or a cut connection. */
export type Loss = (typeof LOSSES)[number];

export const loss = {
  expected: `false or one of ${LOSSES.map((name) => `"${name}"`).join(', ')}`,
  accepts: (value: unknown) => value === false || LOSSES.includes(value as Loss),
};

const REPLY_IDS = ['none', 'foreign'] as const;

export type ReplyIds = (typeof REPLY_IDS)[number];

export const replyIds = {
  expected: `false or one of ${REPLY_IDS.map((name) => `"${name}"`).join(', ')}`,
  // Of the booleans only false is accepted, not true.
  accepts: (value: unknown) => value === false || REPLY_IDS.includes(value as ReplyIds),
};
