/*
 * Lets tests set up an account's book, pass a night at the desk, and pin, freeze or release
 * prices. Routes for one account go through forAccount, which finds it by login and answers with a
 * full report of the resulting book. Every change of prices goes through movePrices, so that the
 * desk, the listening clients and the alerts all learn of it.
 */
import type { FastifyReply, FastifyRequest } from 'fastify';
import { ConnectorError } from '../connector/envelope.ts';
import type { LedgerEntry } from '../connector/TradingCalls.ts';
import type { Book } from '../desk/Book.ts';
import type { DeskEvent } from '../desk/Feed.ts';
import { fromCents } from '../desk/money.ts';
import { readBookPlan } from '../desk/readBookPlan.ts';
import { reportBook } from '../desk/reportBook.ts';
import type { SandboxAccount } from '../people/Person.ts';
import type { Routes } from './Routes.ts';

/** What `/sandbox/desk/:login` answers. */
export type DeskReport = ReturnType<typeof reportBook> & {
  events: readonly DeskEvent[];
  ledger: readonly LedgerEntry[];
  /** Of the account's owner. */
  oneClickTradingEnabled: boolean;
};

/**
 * Number.isFinite converts nothing, so the text "1.5" is refused along with NaN and Infinity.
 */
const isPrice = (value: unknown): value is number => Number.isFinite(value) && (value as number) > 0;

/** For developers and tests: prices and books to order. */
export const dealing: Routes = (server, { world, people, desk, alerts, tradingCalls, sockets }) => {
  // One-click trading is a setting of the person, not of the account, so the owner is looked for
  // by this very account object. An equal copy would not be found.
  const report = (book: Book): DeskReport => ({
    ...reportBook(book),
    events: desk.listEvents(book.account),
    ledger: tradingCalls.readLedger(book.accountId),
    oneClickTradingEnabled: people.all.some(
      ({ accounts, oneClickTradingEnabled }) => oneClickTradingEnabled && accounts.includes(book.account),
    ),
  });
  // Turns a function from an account to its book into a route handler. A ConnectorError counts as
  // a fault in the request and becomes a 400 with its message; any other error is thrown on to
  // Fastify.
  const forAccount =
    (answer: (account: SandboxAccount, body: unknown) => Book) =>
    ({ params, body }: FastifyRequest, reply: FastifyReply) => {
      const { login } = params as { login: string };
      const account = people.all.flatMap(({ accounts }) => accounts).find((each) => each.login === login);
      if (!account) return reply.code(404).send({ message: `There is no account ${login}` });
      try {
        return reply.send(report(answer(account, body)));
      } catch (error) {
        if (!(error instanceof ConnectorError)) throw error;
        return reply.code(400).send({ message: error.message });
      }
    };
  const movePrices = (move: () => void) => {
    // The prices as they were count too, for whatever last looked at them a moment ago.
    alerts.check();
    // The change and the message to the clients both happen inside the desk's own step. The second
    // check of the alerts has to wait until it is over, or it would look at the old prices.
    desk.movePrices(() => {
      move();
      sockets.sendPrices();
    });
    alerts.check();
  };

  server.get(
    '/sandbox/desk/:login',
    forAccount((account) => desk.read(account)),
  );
  server.put(
    '/sandbox/desk/:login',
    forAccount((account, body) => {
      // Read before the book is replaced, because the callback only gets an empty one. The desk
      // counts in cents, so the amount is converted for the plan.
      const balance = fromCents(desk.read(account).balance);
      const book = desk.replace(account, (empty) => readBookPlan(body, empty, balance));
      // Comes after the replacement: if the plan is refused, readBookPlan throws and the old
      // ledger stays.
      tradingCalls.clearLedger(book.accountId);
      return book;
    }),
  );
  server.post('/sandbox/desk/night', () => {
    desk.passNight();
    return {};
  });

  server.post('/sandbox/prices', (request, reply) => {
    const { symbol, bid, ask } = (request.body ?? {}) as Record<string, unknown>;
    const instrument = world.find(String(symbol));
    if (!instrument) return reply.code(400).send({ message: `There is no instrument ${symbol}` });
    // A bid above 0 is refused too if the instrument rounds it to 0. The ask may be left out or
    // equal the bid: with a bid of 1.2 an ask of 1.2 passes, and 1.1 does not.
    if (!isPrice(bid) || !instrument.round(bid) || !(ask === undefined || (isPrice(ask) && ask >= bid))) {
      return reply.code(400).send({ message: '"bid" must be a price above 0, and "ask" no less than it' });
    }
    movePrices(() => instrument.pin(bid, ask));
    // Read back after the pinning, so the answer holds the prices in force, with an ask even if
    // none was sent.
    const quote = instrument.quote(world.now());
    return reply.send({ symbol, bid: quote.bid, ask: quote.ask });
  });
  server.put('/sandbox/prices', () => {
    // Freezes the market: each instrument is pinned to the quote it has at this moment.
    movePrices(() => {
      for (const instrument of world.instruments.values()) {
        const { bid, ask } = instrument.quote(world.now());
        instrument.pin(bid, ask);
      }
    });
    return {};
  });
  server.delete('/sandbox/prices', () => {
    // Letting go can make a price jump from its pinned value to its own course, so this counts as
    // a move like any other.
    movePrices(() => {
      for (const instrument of world.instruments.values()) instrument.unpin();
    });
    return {};
  });
};
