// What the client area answers, as far as the app reads it. The server sends more, and `null` for what is absent.

/** How far a person's application has come. */
export const AccountStatusSCA = {
  DEMO: 'demo',
  LEAD1: 'lead_1',
  LEAD2: 'lead_2',
  LEAD4: 'lead_4',
  LEAD5: 'lead_5',
  EV_CHECK: 'ev_check',
  KYC: 'kyc',
  KYC_VERIFIED: 'kyc_verified',
  CLIENT: 'client',
  IB: 'ib',
  INVALID_STATUS: 'invalid_status',
  ACTIVE: 'active',
} as const;

export type AccountStatusSCA = (typeof AccountStatusSCA)[keyof typeof AccountStatusSCA];

export type ScaUser = {
  id: number;
  email: string;
  firstName: string;
  lastName: string;
  /** As in "07-03-1990". */
  dateOfBirth?: string;
  status: AccountStatusSCA;
  /** The regulated entity that the user belongs to, such as "scb". */
  licence: string;
  country: string;
  city: string;
  locale: string;
  is2FAEnabled: boolean;
  tradingLevel: unknown;
  isZelvarinPro: boolean;
  isProApplicationMenuVisible: boolean;
  legal_entities: { legal_entity: string; status: string }[];
};

/** How far each part of the verification is: "verified" when it is done. */
export type ScaVerification = {
  employmentAndIncome: string;
  quiz: string;
  personal: string;
  tradingExperience: string;
  tradingAccountPreferences: string;
  legal: string;
  id: string;
  electronicallyVerified: boolean;
  idvRedirectUrl?: string;
  webIdUrl?: string;
  requireDocument?: boolean;
  hasInteractiveVerification?: boolean;
  has_electronic_verification?: boolean;
};

/** An application to become a professional client. */
export type ScaProApplication = { status: string };

export type ScaCurrentUser = {
  user: ScaUser;
  verification: ScaVerification;
  pro_applications?: ScaProApplication[];
};

export type ReferFriendReply = {
  enabled: boolean;
  frontDisplayContinueAnyway: boolean;
  licenceDetails: {
    id: string;
    maxReward: { amount: number; currency: string };
    type: string;
    validForDays: number;
  };
  rafLink: string;
};

/** A trading account as the client area lists it. */
export type ClientAreaAccount = {
  id: number;
  login: string;
  accountName: string;
  nickname: string;
  /** The commercial kind of account. */
  accountType: string;
  groupCode: string;
  platformType: number | string;
  platformLabel?: string;
  serverName: string;
  connectorUrl: string;
  currency: string;
  balance?: number;
  freeMargin?: number;
  leverage: string;
  leverageValue: string;
  /** `null` says that no entity holds the account, where an absent one says nothing. */
  licence?: string | null;
  status?: string;
  isTemporary: boolean;
  isFundable: boolean;
  /** Only demo accounts have it, whatever it holds. */
  demo_account_metadata?: unknown;
};

/** Users without accounts of a kind may lack that list. */
export type ScaAllAccountsResponse = { accounts?: ClientAreaAccount[]; demoAccounts?: ClientAreaAccount[] };

export type LicenceConfigReply = {
  defaultLicence: string;
  /** Where the app itself can take clients on, with the codes of those countries. */
  scb?: { enabled: boolean; defaultCountries?: string[] };
};

/** Carry the session over to the client area's own pages. */
export type HandOverTokens = { text1: string; text2: string; user_id: number };

export type QuickDeposit = { account: number; amount: number; paymentMethod: string };

export type QuickDepositReply = { orderNumber: string | number };
