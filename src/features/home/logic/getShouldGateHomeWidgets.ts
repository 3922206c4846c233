type Client = { isAuthorized: boolean; status: string | undefined; hasAnyTradingAccount: boolean };

/** A client without an account has no figures and no trades to show. */
export const getShouldGateHomeWidgets = ({ isAuthorized, status, hasAnyTradingAccount }: Client): boolean =>
  isAuthorized && status === 'client' && !hasAnyTradingAccount;
