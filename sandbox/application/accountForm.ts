/*
 * Describes the forms for live and demo accounts, and turns a filled-in form into the fields of an
 * account. The same tables of choices feed the forms and the check in `readAccountWish`, so what
 * is shown and what is accepted have to be changed together. A wish that passes goes on to
 * `toAccount`, which does no checking of its own.
 */
import type { Answers } from './Application.ts';

const DOMAIN = 'form_trading_account_request';
const ZELVARIN = '4';

/**
 * Keys are the ids that a form sends back, values the labels. Keys that look like whole numbers
 * are listed in ascending order, so 1 comes before 4 however this is written.
 */
const PLATFORMS: Readonly<Record<string, string>> = { [ZELVARIN]: 'Zelvarin', 1: 'MT5' };
const ACCOUNT_TYPES: Readonly<Record<string, string>> = { Ambrel: 'Ambrel', Kestrin: 'Kestrin' };
const AMOUNTS = ['1000', '5000', '10000', '50000', '100000'];

const name = (ids: readonly string[]) => Object.fromEntries(ids.map((id) => [id, id]));
const nameLeverages = (ids: readonly string[]) => Object.fromEntries(ids.map((id) => [id, `1:${id}`]));

const CURRENCIES = name(['USD', 'EUR', 'GBP', 'AUD', 'CHF', 'ZAR']);
/** Accounts with commissions are kept in the currencies in which these are charged. */
const KESTRIN_CURRENCIES = name(['USD', 'EUR', 'GBP']);

const LEVERAGES = nameLeverages(['30', '100', '200', '500', '1000']);
const MT5_LEVERAGES = nameLeverages(['30', '100', '200', '500']);
const KESTRIN_LEVERAGES = nameLeverages(['30', '100']);
/**
 * Applies to live accounts of clients who are not professional. The live form lists higher values
 * all the same; `readAccountWish` turns them down.
 */
const HIGHEST_RETAIL_LEVERAGE = 200;

const select = (key: string, value: string, data: object, dependency?: object) => ({
  key,
  type: 'select',
  value,
  data,
  extra: { translation_domain: DOMAIN, placeholder: key, ...(dependency && { dependency }) },
  attr: { required: true },
});

const nickname = {
  key: 'nickname',
  type: 'text',
  value: '',
  data: [],
  extra: { translation_domain: DOMAIN, placeholder: 'nickname' },
  attr: { required: false, maxlength: 20 },
};

export const getLiveForm = () => [
  select('platformType', ZELVARIN, PLATFORMS),
  select('accountType', 'Ambrel', ACCOUNT_TYPES),
  select('currency', 'USD', CURRENCIES, { data: { accountType: { Kestrin: KESTRIN_CURRENCIES } } }),
  select('leverage', '100', LEVERAGES, {
    // The first that holds counts.
    multiData: [
      { condition: { platformType: '1' }, data: MT5_LEVERAGES },
      { condition: { platformType: ZELVARIN, accountType: 'Kestrin' }, data: KESTRIN_LEVERAGES },
      { condition: { platformType: ZELVARIN }, data: LEVERAGES },
    ],
  }),
  nickname,
];

/**
 * No choice depends on another here, which is why `readAccountWish` skips the Kestrin and MT5
 * limits for a demo account.
 */
export const getDemoForm = () => [
  select('platformType', ZELVARIN, PLATFORMS),
  select('accountType', 'Ambrel', ACCOUNT_TYPES),
  select('currency', 'USD', CURRENCIES),
  select('leverage', '200', LEVERAGES),
  select('amount', '50000', name(AMOUNTS)),
  nickname,
];

export type AccountWish = {
  platformType: string;
  accountType: string;
  currency: string;
  leverage: string;
  nickname: string;
  amount: number;
};

type Applicant = { isDemo: boolean; isProfessional: boolean };

/** The account that somebody wants, or the name of the field that is not on offer. */
export const readAccountWish = (
  form: Answers,
  { isDemo, isProfessional }: Applicant,
): AccountWish | { problem: string } => {
  // A missing field becomes an empty string, which no table has as a key, so it is reported like a
  // wrong choice.
  const read = (key: string): string => String(form[key] ?? '').trim();
  const isKestrin = read('accountType') === 'Kestrin' && !isDemo;
  const leverages = isKestrin ? KESTRIN_LEVERAGES : LEVERAGES;
  // The order counts: the first field that fails is the one named. An amount is checked only for a
  // demo account and only if one was given.
  const offers: Record<string, object> = {
    platformType: PLATFORMS,
    accountType: ACCOUNT_TYPES,
    currency: isKestrin ? KESTRIN_CURRENCIES : CURRENCIES,
    leverage: read('platformType') === '1' && !isDemo ? MT5_LEVERAGES : leverages,
    ...(isDemo && read('amount') && { amount: name(AMOUNTS) }),
  };
  // Own keys only, so that a value such as "constructor" does not pass as a choice.
  const problem = Object.entries(offers).find(([key, offer]) => !Object.hasOwn(offer, read(key)))?.[0];
  if (problem) return { problem };
  // A retail client who wants 500 on a live account is told "leverage", while 200 still passes.
  const isTooHigh = !isDemo && !isProfessional && Number(read('leverage')) > HIGHEST_RETAIL_LEVERAGE;
  if (isTooHigh) return { problem: 'leverage' };
  // An empty amount reads as 0 and so becomes 50,000, the same as the demo form's preset.
  return {
    platformType: read('platformType'),
    accountType: read('accountType'),
    currency: read('currency'),
    leverage: read('leverage'),
    nickname: read('nickname'),
    amount: Number(read('amount')) || 50_000,
  };
};

/** What such an account differs in from others of its kind. */
export const toAccount = ({ platformType, accountType, currency, leverage, nickname }: AccountWish) => ({
  ...(platformType !== ZELVARIN && { platformType: 1, platformLabel: 'MT5', serverName: 'MT5 LIVE' }),
  accountType,
  currency,
  groupCode: `${currency}-ME-RR-000-E`,
  leverage,
  leverageValue: `1:${leverage}`,
  nickname,
});
