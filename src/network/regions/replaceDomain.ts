import { kelvoConfigState } from './kelvoConfigState';

const DEFAULT_PORTS: Record<string, string> = {
  'http:': ':80',
  'ws:': ':80',
  'https:': ':443',
  'wss:': ':443',
};

export const isHostOnDomain = (host: string, domain: string): boolean => `.${host}`.endsWith(`.${domain}`);

/**
 * The address on another domain, as in "api.example.com" to "api.example.net". A host that is not on the domain left
 * behind loses its last two labels. Taken apart as text, because the `URL` of the phones' engines is incomplete.
 */
export const replaceDomain = (url: string, domain: string, from = kelvoConfigState.primaryDomain): string => {
  const [, scheme = '', user = '', host = '', port = '', path = '', rest = ''] =
    /^([a-z][a-z\d+.-]*:)\/\/([^/?#@]*@)?([^/?#@:\s]+)(:\d*)?(\/[^?#]*)?([?#].*)?$/i.exec(url.trim()) ?? [];
  const lowerHost = host.toLowerCase();
  const labels = lowerHost.split('.');
  if (labels.length < 2) throw new Error('Invalid URL');
  // One of the two may lie within the other. What has been moved already is on the new one and stays.
  const [present = labels.slice(-2).join('.')] = [domain, from]
    .filter((candidate) => candidate && isHostOnDomain(lowerHost, candidate))
    .sort((one, other) => other.length - one.length);
  const newHost = lowerHost.slice(0, -present.length) + domain;
  const lowerScheme = scheme.toLowerCase();
  const newPort = port === ':' || port === DEFAULT_PORTS[lowerScheme] ? '' : port;
  return `${lowerScheme}//${user}${newHost}${newPort}${path || '/'}${rest}`;
};
