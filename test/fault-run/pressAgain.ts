import { autorun, when } from 'mobx';
import type { LedgerEntry } from '../../sandbox/connector/TradingCalls';
import type { FaultValues } from '../../sandbox/Faults';
import type { DeskReport } from '../../sandbox/routes/dealing';
import { desk, sandboxAddress, setFaults } from '../startStores';
import { expectSettled } from './expectSettled';
import { closeElsewhere } from './otherDevice';
import { DIVIDED_LOTS, type FaultRun, PROTECTED_LOTS, pause } from './startFaultRun';
import { listOrderEvents } from './watchToasts';
import { buy, cancel, closePart, moveOrder, moveStop, type Wish } from './wishes';

/** By then the app has said what became of a press, or that nobody knows. */
const LONGEST_WAIT_MS = 20_000;
/** The app has looked for what it can know by then. */
const PATIENCE_MS = 15_000;
/** So much later a gateway hands on a call, which has long been doubted by then. */
const LATE_MS = 2500;

/** What the wishes trade. */
const WISHED = ['EURUSD', 'GBPUSD'];

const REJECTION = { rejectNextOrder: { rejectReason: 'Error code: 104' } };
const LOST = { loseNextRequest: '502' } as const;
const CALL_FAULTS: readonly FaultValues[] = [
  {},
  REJECTION,
  REJECTION,
  { ...REJECTION, loseNextReply: '502' },
  { loseNextReply: '502' },
  LOST,
  { deliverNextAfterMs: LATE_MS },
];
const NO_CALL_FAULT: FaultValues = {
  deliverNextAfterMs: 0,
  loseNextReply: false,
  loseNextRequest: false,
  rejectNextOrder: false,
};

type Moment = {
  /** What befalls the line. */
  line: FaultValues;
  /** What befalls the calls, one each. */
  calls: readonly FaultValues[];
  isHistoryAway?: true;
};
const SILENCE = { silence: true };
const MOMENTS: readonly Moment[] = [
  { line: {}, calls: CALL_FAULTS },
  { line: SILENCE, calls: CALL_FAULTS },
  { line: { dropSockets: true, refuseSockets: true }, calls: CALL_FAULTS },
  { line: SILENCE, calls: CALL_FAULTS, isHistoryAway: true },
  // All is done, and nobody hears of it, or only from the history.
  { line: SILENCE, calls: [{}, {}, {}, REJECTION] },
  { line: SILENCE, calls: [{}], isHistoryAway: true },
];

type Press = {
  wish: Wish;
  at: number;
  isOver: boolean;
  /** What the desk had of the wish before, and what the app's lists had. */
  done: number;
  shown: number;
  /** The user knows of all that was done, and wants as much again. */
  isNew: boolean;
};

/** All that somebody has wanted, how often, and what they have done for it. */
type Story = {
  wishes: { wish: Wish; wanted: number; isAbandoned: boolean }[];
  presses: Press[];
  sent: { id: string; at: number }[];
  /** By then a gateway has handed on the last call that it has kept. */
  deliveredAt: number;
};

const now = () => performance.now();

/** The ids of the calls that a press has sent. */
const listIds = (story: Story, { at, wish }: Press): string[] => {
  const next = story.presses.find((press) => press.wish.name === wish.name && press.at > at);
  return story.sent.filter((call) => call.at >= at && call.at < (next?.at ?? Infinity)).map(({ id }) => id);
};

/** What became of the calls of a press, also when an earlier press had sent them. */
const listCalls = (story: Story, press: Press, { ledger }: DeskReport): LedgerEntry[] => {
  const ids = listIds(story, press);
  return ledger.filter((entry) => press.wish.isMine(entry) && ids.includes(entry.clientMsgId));
};

/** What the desk had made of the same calls before the press. It gives the same answer again, and does nothing. */
const listEarlier = (story: Story, press: Press, book: DeskReport): LedgerEntry[] =>
  listCalls(story, press, book).filter(({ clientMsgId }, index, calls) => {
    const sentBefore = story.sent.filter(({ at, id }) => id === clientMsgId && at < press.at).length;
    return calls.slice(0, index).filter((call) => call.clientMsgId === clientMsgId).length < sentBefore;
  });

/** Whether a toast of that time names the trades of these calls. */
const isNamed = (
  { toasts }: FaultRun,
  calls: readonly LedgerEntry[],
  book: DeskReport,
  { since, until = Infinity }: { since: number; until?: number },
) => {
  const ids = calls.flatMap(({ orderIds = [] }) => orderIds);
  // What closes or protects a position is told with the number of that.
  const parents = listOrderEvents([book]).flatMap(({ linkedOrderId, orderId }) =>
    ids.includes(orderId) ? (linkedOrderId ?? []) : [],
  );
  const numbers = [...ids, ...parents].map((id) => new RegExp(`\\b${id}\\b`));
  return toasts.said.some(
    ({ at, description, title }) =>
      at >= since && at < until && numbers.some((number) => number.test(title) || number.test(description)),
  );
};

const hasWord = (run: FaultRun, story: Story, press: Press, book: DeskReport): boolean => {
  const isSame = (other: Press) => other === press || (other.wish.name === press.wish.name && !press.isNew);
  // Of two presses for one thing, what became of the first may be told as the answer to the second.
  const calls = story.presses.filter(isSame).flatMap((other) => listCalls(story, other, book));
  return (
    isNamed(run, calls, book, { since: press.at }) ||
    // There is one doubt on screen, however many trades it is about.
    !!run.toasts.getDoubt() ||
    run.toasts.said.some(({ at, isDoubt, isFailure }) => at >= press.at && (isDoubt || isFailure))
  );
};

const poll = async (isDone: () => Promise<boolean>, timeout: number): Promise<boolean> => {
  for (const start = now(); now() - start < timeout; await pause(100)) if (await isDone()) return true;
  return isDone();
};

/** Until the connector has the call, which takes the fault along. */
const untilTaken = (fault: FaultValues) =>
  poll(async () => {
    const { faults } = await (await fetch(`${sandboxAddress()}/sandbox`)).json();
    return !Object.keys(fault).some((name) => name in faults);
  }, 1000);

const ask = async (
  run: FaultRun,
  story: Story,
  wish: Wish,
  { fault = {}, isNew = false }: { fault?: FaultValues; isNew?: boolean } = {},
): Promise<boolean> => {
  let press: Press | undefined;
  const done = wish.count(await desk.readBook(run.getLogin()));
  await wish.ask(async (button) => {
    await setFaults(fault);
    press = { wish, at: now(), isOver: false, done, shown: wish.count(run.app.portfolioStore), isNew };
    story.presses.push(press);
    run.totals.presses += 1;
    const end = button().then(() => {
      press!.isOver = true;
    });
    await Promise.race([end, untilTaken(fault)]);
    if (fault.deliverNextAfterMs) story.deliveredAt = now() + LATE_MS + 200;
    await Promise.race([end, pause(30 + run.random() * 600)]);
  });
  await setFaults(NO_CALL_FAULT);
  return !!press;
};

/** No button is busy any more, and something was said since each press. The patient wait for all that can be known. */
const untilTold = async (run: FaultRun, story: Story, isPatient: boolean) => {
  const isTold = (press: Press, book: DeskReport): boolean => {
    const calls = listCalls(story, press, book);
    const isLost = calls.some(({ outcome }) => outcome === 'lost');
    return isLost || isNamed(run, calls, book, { since: press.at });
  };
  await pause(story.deliveredAt - now());
  const isEnough = (isEnoughFor: (press: Press, book: DeskReport) => boolean) => async () => {
    const book = await desk.readBook(run.getLogin());
    return story.presses.every((press) => press.isOver && isEnoughFor(press, book));
  };
  if (isPatient) await poll(isEnough(isTold), PATIENCE_MS);
  await poll(
    isEnough((press, book) => hasWord(run, story, press, book)),
    LONGEST_WAIT_MS,
  );
};

const toTime = (story: Story, at: number) => `${((at - story.presses[0]!.at) / 1000).toFixed(1)} s`;

/** The presses for a wish, each with what became of its call. */
const describe = (story: Story, wish: Wish, book: DeskReport): string => {
  const presses = story.presses.filter((press) => press.wish.name === wish.name);
  const ends = presses.map((press) => {
    const ids = listIds(story, press);
    const index = story.sent.findIndex(({ at, id }) => at >= press.at && ids.includes(id));
    const { id } = story.sent[index] ?? {};
    const number = story.sent.slice(0, index).filter((call) => call.id === id).length;
    const entry = book.ledger.filter(({ clientMsgId }) => clientMsgId === id)[number];
    const end = entry
      ? `${entry.outcome}${entry.loss ? `, reply lost (${entry.loss})` : ''}`
      : 'nothing sent';
    return `${press.isNew ? 'one more ' : ''}at ${toTime(story, press.at)} ${end} ${id?.slice(0, 4) ?? ''}`;
  });
  return `${wish.name}: ${ends.join('; ')}`;
};

const describeWords = ({ toasts }: FaultRun, story: Story): string =>
  toasts.said
    .filter(({ at }) => at >= story.presses[0]!.at)
    .map(({ at, title }) => `${toTime(story, at)} ${title}`)
    .join('; ');

/** Whether the desk has done more than was wanted, where nobody could have taken the presses for so many wishes. */
const isOverdone = (
  run: FaultRun,
  story: Story,
  { wanted, wish }: Story['wishes'][number],
  book: DeskReport,
) => {
  const presses = story.presses.filter((press) => press.wish.name === wish.name);
  const mayBeNew = presses.filter((press, index) => {
    if (press.isNew || press.done === 0) return false;
    const before = presses.slice(0, index).flatMap((each) => listCalls(story, each, book));
    const executed = before.filter(({ outcome }) => outcome === 'executed');
    // Both are right after a reply that came, and for whoever sees the first in the list or has been told of it.
    return (
      press.shown >= press.done ||
      executed.every(({ loss }) => !loss) ||
      isNamed(run, executed, book, { since: presses[0]!.at, until: press.at })
    );
  });
  return wish.isAdding && wish.count(book) > wanted + mayBeNew.length;
};

const findPressFault = (run: FaultRun, story: Story, press: Press, book: DeskReport): string | undefined => {
  const earlier = listEarlier(story, press, book).map(({ outcome }) => outcome);
  if (!hasWord(run, story, press, book)) return 'Swallowed without a word';
  if (press.isNew && earlier.includes('executed')) return 'One more was taken for the one before';
  // A new order, or the close of a part, may have to wait until the history tells of the refusal.
  return !press.wish.isAdding && earlier.includes('rejected')
    ? 'Got the refusal of an earlier press'
    : undefined;
};

const chooseWishes = (run: FaultRun): Wish[] => {
  const { app, random } = run;
  const { orders, positions } = app.portfolioStore;
  const find = (lots: number) => positions.find(({ volume }) => volume === lots)!;
  const [moved, cancelled] = orders;
  return [
    moveStop(run, find(PROTECTED_LOTS), 1.08),
    closePart(run, find(DIVIDED_LOTS), 0.2),
    moveOrder(run, moved!, moved!.limitPrice! - 0.01),
    cancel(run, cancelled!),
    buy(run, 'EURUSD', 0.31),
  ]
    .map((wish) => ({ wish, rank: random() }))
    .toSorted((one, other) => one.rank - other.rank)
    .slice(0, 3 + Math.floor(random() * 3))
    .map(({ wish }) => wish);
};

/** The user presses once more for whatever is not there, after some thought. */
const pressOnceMore = async (run: FaultRun, story: Story, item: Story['wishes'][number]): Promise<void> => {
  const { app, random, toasts } = run;
  const { wish } = item;
  const book = await desk.readBook(run.getLogin());
  const presses = story.presses.filter((press) => press.wish.name === wish.name);
  const calls = presses.flatMap((press) => listCalls(story, press, book));
  const executed = calls.filter(({ outcome }) => outcome === 'executed');
  const isKnown =
    wish.count(app.portfolioStore) === item.wanted &&
    (executed.every(({ loss }) => !loss) || isNamed(run, executed, book, { since: presses[0]?.at ?? 0 }));
  const fault = random() < 0.4 ? run.pick(CALL_FAULTS) : {};
  if (wish.count(book) >= item.wanted) {
    if (wish.isAdding && isKnown && random() < 0.6) {
      item.wanted += 1;
      // One that never arrives must not be told by what became of the first.
      await ask(run, story, wish, { fault: run.pick([fault, LOST]), isNew: true });
    } else if (!isKnown && random() < 0.5) await ask(run, story, wish, { fault });
    return;
  }
  const mood = random();
  // Whoever follows the toast sees that it is not there.
  if (mood < 0.15) toasts.getDoubt()?.onPress?.();
  else if (mood < 0.3) await poll(async () => !toasts.getDoubt(), 3000);
  else if (mood < 0.4 && wish.vary) {
    item.isAbandoned = true;
    const other = { wish: wish.vary(), wanted: item.wanted, isAbandoned: false };
    story.wishes.push(other);
    await ask(run, story, other.wish, { fault });
    return;
  }
  run.totals.again += 1;
  await ask(run, story, wish, { fault });
};

/** With all well, one more press must do what is still missing. Gives what is wrong. */
const finish = async (
  run: FaultRun,
  story: Story,
  { wanted, wish }: Story['wishes'][number],
): Promise<string | undefined> => {
  const isDone = async () => wish.count(await desk.readBook(run.getLogin())) >= wanted;
  // The answer to the first may be the refusal that a lost reply has hidden. The second is a new wish by all means.
  for (let attempt = 0; attempt < (wish.isAdding ? 2 : 1) && !(await isDone()); attempt += 1) {
    if (!(await ask(run, story, wish))) return 'The button takes no press';
    if (await poll(isDone, 1000)) break;
    const press = story.presses.at(-1)!;
    const isToldSince = async () => {
      const book = await desk.readBook(run.getLogin());
      return isNamed(run, listCalls(story, press, book), book, { since: press.at });
    };
    if (wish.isAdding) await poll(isToldSince, LONGEST_WAIT_MS);
  }
  return (await isDone()) ? undefined : 'Not carried out with all well';
};

/**
 * Somebody wants several things in a bad moment, and presses again for what is doubted: mostly for the same. In the end
 * the desk has done what was wanted, no more than that, and each press was followed by a word.
 */
export const pressAgain = async (run: FaultRun): Promise<void> => {
  const { app, faults, getLogin, pick, random, takeNewCalls, toasts } = run;
  const client = app.networkStore.connectorHttpClient;
  const story: Story = {
    wishes: chooseWishes(run).map((wish) => ({ wish, wanted: 1, isAbandoned: false })),
    presses: [],
    sent: [],
    deliveredAt: 0,
  };
  const note = ({ clientMsgId: id }: { clientMsgId: string }) => void story.sent.push({ id, at: now() });
  client.onBeforeRequest(note);
  // They stand in a list somewhere, so a screen that opens in a silence has them.
  const { marketDataStore } = app.foregroundStore;
  const hasPrices = () => WISHED.every((symbol) => !!marketDataStore.get(symbol).item?.bid);
  const stopWatching = autorun(hasPrices);
  await when(hasPrices, { timeout: LONGEST_WAIT_MS });

  const { calls: callFaults, isHistoryAway, line } = pick(MOMENTS);
  if (isHistoryAway) await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 999 } });
  await setFaults(line);
  for (const { wish } of story.wishes) await ask(run, story, wish, { fault: pick(callFaults) });
  const [bystander] = app.portfolioStore.positions;
  if (line.silence && random() < 0.5) await closeElsewhere(`default:${getLogin()}`, bystander!);
  await pause(random() * 1500);
  await setFaults({ silence: false, refuseSockets: false });
  await untilTold(run, story, random() < 0.6);
  if (isHistoryAway) await setFaults({ calls: false });

  for (const item of [...story.wishes]) await pressOnceMore(run, story, item);
  await untilTold(run, story, random() < 0.3);
  await run.clearFaults();
  const clearedAt = now();
  await expectSettled(run);

  const unfinished = new Map<Wish, string | undefined>();
  for (const item of story.wishes)
    if (!item.isAbandoned) unfinished.set(item.wish, await finish(run, story, item));
  await untilTold(run, story, false);
  stopWatching();
  const book = await desk.readBook(getLogin());
  const found = story.wishes.flatMap((item) => {
    const { wish } = item;
    const presses = story.presses.filter((press) => press.wish.name === wish.name);
    const wrong = new Set([
      ...presses.map((press) => findPressFault(run, story, press, book)),
      unfinished.get(wish),
      isOverdone(run, story, item, book) ? 'Done more often than wished' : undefined,
    ]);
    wrong.delete(undefined);
    return wrong.size > 0 ? [`${[...wrong].join(', ')}: ${describe(story, wish, book)}`] : [];
  });

  const calls = story.presses.flatMap((press) => listCalls(story, press, book));
  // Nobody can know of a call that never arrived, unless it was sent again.
  const isUnknowable = ({ clientMsgId, outcome }: LedgerEntry) =>
    outcome === 'lost' && !calls.some((call) => call.clientMsgId === clientMsgId && call.outcome !== 'lost');
  const isOpen = ({ isAbandoned, wanted, wish }: Story['wishes'][number]) =>
    isAbandoned || wish.count(book) < wanted;
  const mayDoubt = story.wishes.some(isOpen) || calls.some(isUnknowable);
  const isClear = async () => !toasts.getDoubt();
  if (!mayDoubt && !(await poll(isClear, clearedAt + LONGEST_WAIT_MS - now()))) {
    const all = story.wishes.map(({ wish }) => describe(story, wish, book));
    found.push(`A doubt outlives its news: ${all.join(' | ')}`);
  }
  if (found.length > 0)
    faults.push(...found, `In ${JSON.stringify({ ...line, isHistoryAway })}: ${describeWords(run, story)}`);
  run.totals.doubted += toasts.said.filter(({ isDoubt }) => isDoubt).length;
  client.offBeforeRequest(note);
  toasts.judge(calls.map(({ clientMsgId }) => clientMsgId));
  await takeNewCalls();
  toasts.takeTold();
};
