// The `URL` of the phones' engines is incomplete, so addresses are taken apart as texts.

/** The address with these query parameters; one that it already had under the same name is replaced. */
export const withQueryParameters = (address: string, parameters: Record<string, string>): string => {
  const [, path = '', query = '', fragment = ''] = /^([^?#]*)\??([^#]*)(.*)$/.exec(address) ?? [];
  const kept = query.split('&').filter((pair) => pair && !(pair.split('=', 1)[0]! in parameters));
  const added = Object.entries(parameters).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return `${path}?${[...kept, ...added].join('&')}${fragment}`;
};

const DEFAULT_PORTS: Record<string, string> = { ws: '80', http: '80', wss: '443', https: '443' };

/** Scheme, host and port; empty for a text that is no absolute address. */
export const getOrigin = (address: string): string => {
  const [, scheme = '', host = '', port] =
    /^([a-z]+):\/\/([^/?#:]+)(?::(\d+))?/i.exec(address.toLowerCase()) ?? [];
  return scheme && `${scheme}://${host}:${port ?? DEFAULT_PORTS[scheme] ?? ''}`;
};
