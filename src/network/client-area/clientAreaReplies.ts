// What the client area answers, as far as the app reads it. The server sends more.

export type ClientAreaUser = {
  id: number;
  email: string;
  firstName: string;
  lastName: string;
  /** The regulated entity that the user belongs to, such as "scb". */
  licence: string;
  /** How far the user's application has come, such as "lead_1" or "client". */
  status: string;
  country: string;
  locale: string;
};

export type CurrentUserReply = { user: ClientAreaUser; pro_applications: unknown[] };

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

export type ClientAreaAccount = {
  id: number;
  login: string;
  isTemporary: boolean;
  platformLabel: string | null;
};

/** Users without accounts of a kind may lack that list. */
export type AllAccountsReply = { accounts?: ClientAreaAccount[]; demoAccounts?: ClientAreaAccount[] };

export type LicenceConfigReply = { defaultLicence: string };

/** Carry the session over to the client area's own pages. */
export type HandOverTokens = { text1: string; text2: string; user_id: number };

export type QuickDeposit = { account: number; amount: number; paymentMethod: string };

export type QuickDepositReply = { orderNumber: string | number };
