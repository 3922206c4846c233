// The `URL` of the phones' engines is incomplete, so addresses are taken apart as texts.

/** The address with these query parameters; one that it already had under the same name is replaced. */
export const withQueryParameters = (address: string, parameters: Record<string, string>): string => {
  const [, path = '', query = '', fragment = ''] = /^([^?#]*)\??([^#]*)(.*)$/.exec(address) ?? [];
  const kept = query.split('&').filter((pair) => pair && !(pair.split('=', 1)[0]! in parameters));
  const added = Object.entries(parameters).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return `${path}?${[...kept, ...added].join('&')}${fragment}`;
};
