import { replaceDomain } from '#/network/regions/replaceDomain';
import type { TradingAccount } from './TradingAccount';

/** Where the WebSocket of a connector is; nothing without an address. */
const deriveWsConnectorUrl = (url: string | undefined): string | undefined =>
  url ? `${url.replace(/^http(s?):/, 'ws$1:').replace(/\/+$/, '')}/ws/` : undefined;

type Options = {
  getAnonymousWsConnectorAddress: () => string;
  getAlternateDomain?: () => string | undefined;
};

/**
 * Completes the connector addresses of an account. A temporary account uses the socket that guests use, and all
 * addresses follow the domain in use.
 */
export const createOverrideConnectorUrls =
  ({ getAnonymousWsConnectorAddress, getAlternateDomain = () => undefined }: Options) =>
  (account: TradingAccount): TradingAccount => {
    const { connectorUrl, isTemporary } = account;
    const domain = getAlternateDomain();
    const wsConnectorUrl = isTemporary
      ? getAnonymousWsConnectorAddress()
      : (deriveWsConnectorUrl(connectorUrl) ?? '');
    if (!domain || !connectorUrl) return { ...account, wsConnectorUrl };
    return {
      ...account,
      connectorUrl: replaceDomain(connectorUrl, domain),
      wsConnectorUrl: replaceDomain(wsConnectorUrl, domain),
    };
  };
