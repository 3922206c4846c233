const OWN_HOSTS = ['localhost', '127.0.0.1'];

/** Where `npm start` and `npm run dev` serve the app and its sandbox. */
const DEVELOPMENT_PORTS = [8081, 8090];

/** Whether a test would meet something there that it has not started itself. */
export const isOutOfBounds = (host: string, port: number): boolean =>
  !OWN_HOSTS.includes(host) || DEVELOPMENT_PORTS.includes(port);

/** The same bounds for the browser. The first rule that fits counts. */
export const HOST_RESOLVER_RULES = [
  ...DEVELOPMENT_PORTS.map((port) => `MAP *:${port} ~NOTFOUND`),
  ...OWN_HOSTS.map((host) => `MAP ${host} 127.0.0.1`),
  'MAP * ~NOTFOUND',
].join(', ');
