/*
 * Builds one broker in memory and serves all its back ends from a single local server. The parts
 * are created in the order in which they need each other and gathered in one sandbox object,
 * through which the routes share state. Hooks and parsers are set up before the routes, then the
 * server listens. The caller gets the address and a close function, which has to be called to stop
 * the timers and sockets.
 */
import type { AddressInfo } from 'node:net';
import fastify from 'fastify';
import { PriceAlerts } from './alerts/PriceAlerts.ts';
import { Applications } from './application/Applications.ts';
import { ConnectorSockets } from './connector/ConnectorSockets.ts';
import { TradingCalls } from './connector/TradingCalls.ts';
import { Desk } from './desk/Desk.ts';
import { Faults } from './Faults.ts';
import { People } from './people/People.ts';
import { describeAlert } from './pushes/describeAlert.ts';
import { Pushes } from './pushes/Pushes.ts';
import { accountChanges } from './routes/accountChanges.ts';
import { accountOpening } from './routes/accountOpening.ts';
import { addresses } from './routes/addresses.ts';
import { allowLocalPages } from './routes/allowLocalPages.ts';
import { application } from './routes/application.ts';
import { applicationControl } from './routes/applicationControl.ts';
import { bff } from './routes/bff.ts';
import { clientArea } from './routes/clientArea.ts';
import { clientAreaPages } from './routes/clientAreaPages.ts';
import { connector } from './routes/connector.ts';
import { control } from './routes/control.ts';
import { dealing } from './routes/dealing.ts';
import { deposits } from './routes/deposits.ts';
import { events } from './routes/events.ts';
import { flagImages } from './routes/flagImages.ts';
import { flags } from './routes/flags.ts';
import { fundingMethods } from './routes/fundingMethods.ts';
import { identity } from './routes/identity.ts';
import { legalDocuments } from './routes/legalDocuments.ts';
import { news } from './routes/news.ts';
import { notifications } from './routes/notifications.ts';
import type { Routes } from './routes/Routes.ts';
import { registerPages } from './routes/registerPages.ts';
import { registration } from './routes/registration.ts';
import { surroundings } from './routes/surroundings.ts';
import { translations } from './routes/translations.ts';
import type { Sandbox } from './Sandbox.ts';
import { disturbServices } from './ServiceFaults.ts';
import { Watchlists } from './watchlists/Watchlists.ts';
import { World, type WorldOptions } from './world/World.ts';

/** Every back end that the app talks to. */
const backEnds: readonly Routes[] = [
  connector,
  bff,
  news,
  events,
  flagImages,
  notifications,
  identity,
  registration,
  clientArea,
  application,
  accountOpening,
  addresses,
  legalDocuments,
  accountChanges,
  registerPages,
  clientAreaPages,
  deposits,
  fundingMethods,
  flags,
  translations,
  surroundings,
  control,
  applicationControl,
  dealing,
];

// Only this machine can reach it.
const HOST = '127.0.0.1';

/**
 * Holds the port really taken, which matters when 0 was asked for.
 */
export type RunningSandbox = { port: number; address: string; close: () => Promise<void> };

/** For developers: long enough to see that an application is being read. */
export const USUAL_APPROVAL_MS = 15_000;

type SandboxOptions = WorldOptions &
  Pick<Sandbox, 'flags'> & {
    port: number;
    /** How long the broker reads an application. If it is not said, nobody is approved but by command. */
    approvalMs: number;
  };

/** Starts a broker with a world of its own. Port 0 takes any free one. */
export const startSandbox = async ({
  port = 0,
  instruments = 0,
  seed = 1,
  now = Date.now,
  flags: flagsAtStart = 'newest',
  approvalMs,
}: Partial<SandboxOptions> = {}): Promise<RunningSandbox> => {
  // Uses the same clock as the applications below, so a shifted clock moves both together.
  const world = new World({ instruments, seed, now });
  const faults = new Faults();
  const people = new People();
  const desk = new Desk({ world, faults, people });
  const pushes = new Pushes();
  const alerts = new PriceAlerts({
    world,
    // An alert knows only its account, so the owner is looked up among all people when it fires.
    onFire: (account, ...alert) =>
      pushes.send(
        describeAlert(world, ...alert),
        people.all.find(({ accounts }) => accounts.includes(account)),
      ),
  });
  // This same array goes into the sandbox and is filled later by the onRoute hook, so it must not
  // be replaced by a copy. The socket is entered by hand, as it is no route of the server.
  const listedAddresses = ['WebSocket /ws'];
  const sandbox = {
    world,
    faults,
    people,
    applications: new Applications({ faults, people, now, approvalMs }),
    desk,
    flags: flagsAtStart,
    tradingCalls: new TradingCalls({ desk, faults }),
    watchlists: new Watchlists({ world, people }),
    alerts,
    pushes,
    addresses: listedAddresses,
    sockets: new ConnectorSockets({ world, faults, people, desk }),
  };

  // Streams such as the one for pushes stay open for as long as the client likes. Without
  // forceCloseConnections, closing the server could wait for them.
  const server = fastify({
    forceCloseConnections: true,
    // A name that comes twice has one value, as the pages expect.
    routerOptions: { querystringParser: (query) => Object.fromEntries(new URLSearchParams(query)) },
  });
  allowLocalPages(server);
  // Clients name the type of their bodies even when they send none.
  const parseJson = server.getDefaultJsonParser('error', 'error');
  server.removeContentTypeParser('application/json');
  // An empty body is passed on as no body, where the default parser would report an error. Routes
  // therefore have to expect none, as they do with "body ?? {}".
  server.addContentTypeParser('application/json', { parseAs: 'string' }, (request, body, done) =>
    body ? parseJson(request, body as string, done) : done(null),
  );
  server.addHook('onRequest', async ({ url }, reply) => {
    // The network itself is still there, and faults can still be cleared.
    const isSpared = url.startsWith('/sandbox') || url.startsWith('/generate_204');
    // Returning the reply ends the request here. When nothing is returned, it goes on to its
    // route.
    if (faults.inForce.http502 && !isSpared) return reply.code(502).send({ message: 'Bad gateway' });
  });
  disturbServices(server, faults);
  server.setNotFoundHandler(({ method, url }, reply) =>
    reply.code(404).send({ message: `The sandbox has no ${method} ${url.split('?')[0]}` }),
  );
  // The hook sees only routes added after it, so it has to stand before the loop. HEAD is skipped
  // because the server adds it by itself to each GET.
  server.addHook('onRoute', ({ method, url }) => {
    if (method !== 'HEAD') listedAddresses.push(`${method} ${url}`);
  });
  for (const addTo of backEnds) addTo(server, sandbox);

  await server.listen({ port, host: HOST });
  // With port 0 the system picks the port, which is known only once the server listens.
  const { port: taken } = server.server.address() as AddressInfo;
  return {
    port: taken,
    address: `http://localhost:${taken}`,
    // Sockets and timers are stopped first, so that nothing is still being sent while the server
    // shuts down.
    close: async () => {
      sandbox.sockets.close();
      desk.stop();
      alerts.stop();
      await server.close();
    },
  };
};
