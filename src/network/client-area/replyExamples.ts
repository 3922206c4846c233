import type { Example } from '#/state/fitTo';
import type {
  ClientAreaAccount,
  LicenceConfigReply,
  ScaAllAccountsResponse,
  ScaCurrentUser,
} from './clientAreaReplies';

// What the client lets through of each reply: see `fitTo`. Other replies are checked by whoever reads them.

export const CURRENT_USER: Example<ScaCurrentUser> = {
  user: {
    id: 0,
    email: '',
    firstName: '',
    lastName: '',
    dateOfBirth: '',
    status: '',
    licence: '',
    country: '',
    city: '',
    locale: '',
    is2FAEnabled: false,
    isZelvarinPro: false,
    isProApplicationMenuVisible: false,
    legal_entities: [{ legal_entity: '', status: '' }],
  },
  verification: {
    employmentAndIncome: '',
    quiz: '',
    personal: '',
    tradingExperience: '',
    tradingAccountPreferences: '',
    legal: '',
    id: '',
    electronicallyVerified: false,
    idvRedirectUrl: '',
    webIdUrl: '',
    requireDocument: false,
    hasInteractiveVerification: false,
    has_electronic_verification: false,
  },
  pro_applications: [{ status: '' }],
};

export const ACCOUNT: Example<ClientAreaAccount> = {
  id: 0,
  login: '',
  accountName: '',
  nickname: '',
  accountType: '',
  groupCode: '',
  platformLabel: '',
  serverName: '',
  connectorUrl: '',
  currency: '',
  balance: 0,
  freeMargin: 0,
  leverage: '',
  leverageValue: '',
  licence: [null, ''],
  status: '',
  isTemporary: false,
  isFundable: false,
};

export const ACCOUNTS: Example<ScaAllAccountsResponse> = {
  accounts: [ACCOUNT, 'login'],
  demoAccounts: [ACCOUNT, 'login'],
};

export const LICENCES: Example<LicenceConfigReply> = {
  defaultLicence: '',
  scb: { enabled: false, defaultCountries: [''] },
};

/** A question of a form, or a way to pay. Whoever reads them knows what else they hold. */
export type Entry = { key: string };

export const ENTRIES: Example<Entry[]> = [{ key: '' }, 'key'];
