const DEFAULT_PORTS: Record<string, string> = {
  'http:': ':80',
  'ws:': ':80',
  'https:': ':443',
  'wss:': ':443',
};

/**
 * The address with the last two labels of its host replaced, as in "api.example.com" to "api.example.net". Taken
 * apart as text, because the `URL` of the phones' engines is incomplete.
 */
export const replaceDomain = (url: string, domain: string): string => {
  const [, scheme = '', user = '', host = '', port = '', path = '', rest = ''] =
    /^([a-z][a-z\d+.-]*:)\/\/([^/?#@]*@)?([^/?#@:\s]+)(:\d*)?(\/[^?#]*)?([?#].*)?$/i.exec(url.trim()) ?? [];
  const lowerHost = host.toLowerCase();
  const labels = lowerHost.split('.');
  if (labels.length < 2) throw new Error('Invalid URL');
  const isMoved = `.${lowerHost}`.endsWith(`.${domain}`);
  const newHost = isMoved ? lowerHost : [...labels.slice(0, -2), domain].join('.');
  const lowerScheme = scheme.toLowerCase();
  const newPort = port === ':' || port === DEFAULT_PORTS[lowerScheme] ? '' : port;
  return `${lowerScheme}//${user}${newHost}${newPort}${path || '/'}${rest}`;
};
