import { autorun, when } from 'mobx';
import type { FaultValues } from '../../sandbox/Faults';
import { desk, sandboxAddress, setFaults } from '../startStores';
import { expectSettled } from './expectSettled';
import { findFalseWords } from './findFalseWords';
import { closeElsewhere } from './otherDevice';
import { poll } from './poll';
import { DIVIDED_LOTS, type FaultRun, PROTECTED_LOTS, pause } from './startFaultRun';
import { type WishItem, type WishPress, WishStory } from './WishStory';
import { buy, cancel, closePart, moveOrder, moveStop, type Wish } from './wishes';

/** By then the app has said what became of a press, or that nobody knows. */
const LONGEST_WAIT_MS = 20_000;
/** The app has looked for what it can know by then. */
const PATIENCE_MS = 15_000;
/** With all well, that is ample for a call. */
const DONE_MS = 4000;
/** So much later a gateway hands on a call, which has long been doubted by then. */
const LATE_MS = 2500;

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
  dealNextAfterMs: 0,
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

/** Until the connector has the call, which takes the fault along. */
const untilTaken = (fault: FaultValues) =>
  poll(async () => {
    const { faults } = await (await fetch(`${sandboxAddress()}/sandbox`)).json();
    return !Object.keys(fault).some((name) => name in faults);
  }, 1000);

const chooseWishes = (run: FaultRun): Wish[] => {
  const { orders, positions } = run.app.portfolioStore;
  const find = (lots: number) => positions.find(({ volume }) => volume === lots)!;
  const [moved, cancelled] = orders;
  return [
    moveStop(run, find(PROTECTED_LOTS), 1.08),
    closePart(run, find(DIVIDED_LOTS), 0.2),
    moveOrder(run, moved!, moved!.limitPrice! - 0.01),
    cancel(run, cancelled!),
    buy(run, 'EURUSD', 0.31),
  ]
    .map((wish) => ({ wish, rank: run.random() }))
    .toSorted((one, other) => one.rank - other.rank)
    .slice(0, 3 + Math.floor(run.random() * 3))
    .map(({ wish }) => wish);
};

/** The ways of the user through the story. */
const startPressing = (run: FaultRun, story: WishStory) => {
  const { app, getLogin, pick, random, toasts, totals } = run;
  /** By then the last call that was kept on its way has arrived. */
  let deliveredAt = 0;
  const readBook = () => desk.readBook(getLogin());

  /** False where the button could not be pressed. */
  const press = async (wish: Wish, fault: FaultValues = {}, isNew = false): Promise<boolean> => {
    const done = wish.count(await readBook());
    let pressed: WishPress | undefined;
    await wish.ask(async (button) => {
      await setFaults(fault);
      const shown = wish.count(app.portfolioStore);
      const record = { wish, at: performance.now(), isOver: false, done, shown, isNew };
      pressed = record;
      story.presses.push(record);
      totals.presses += 1;
      const end = button().then(() => {
        record.isOver = true;
      });
      await Promise.race([end, untilTaken(fault)]);
      if (fault.deliverNextAfterMs || fault.dealNextAfterMs) deliveredAt = performance.now() + LATE_MS + 200;
      await Promise.race([end, pause(30 + random() * 600)]);
    });
    await setFaults(NO_CALL_FAULT);
    return !!pressed;
  };

  /** No button is busy any more, and something was said since each press. The patient wait for all that can be known. */
  const awaitWords = async (isPatient: boolean): Promise<void> => {
    const until = (isEnough: (press: WishPress, book: Awaited<ReturnType<typeof readBook>>) => boolean) =>
      poll(
        async () => {
          const book = await readBook();
          return story.presses.every((each) => each.isOver && isEnough(each, book));
        },
        isPatient ? PATIENCE_MS : LONGEST_WAIT_MS,
      );
    await pause(Math.max(0, deliveredAt - performance.now()));
    if (isPatient) {
      await until((each, book) => {
        const calls = story.listCalls([each], book);
        return (
          calls.some(({ outcome }) => outcome === 'lost') || story.isNamed(calls, book, { since: each.at })
        );
      });
    }
    await until((each, book) => story.hasWord(each, book));
  };

  /** Presses once more for whatever is not there, after some thought, and sometimes for what is. */
  const pressOnceMore = async (item: WishItem): Promise<void> => {
    const { wish } = item;
    const fault = random() < 0.4 ? pick(CALL_FAULTS) : {};
    const mood = random();
    const book = await readBook();
    if (wish.count(book) >= item.wanted) {
      const isKnown = story.isKnown(item, book);
      if (wish.isAdding && isKnown && mood < 0.6) {
        item.wanted += 1;
        // One that never arrives must not be told by what became of the first.
        await press(wish, pick([fault, LOST]), true);
      } else if (!isKnown && mood < 0.5) await press(wish, fault);
      return;
    }
    if (mood < 0.1 && wish.vary) {
      const other = { ...item, wish: wish.vary() };
      item.isAbandoned = true;
      story.items.push(other);
      await press(other.wish, fault);
      return;
    }
    // Whoever follows the toast sees that it is not there.
    if (mood > 0.85) toasts.getDoubt()?.onPress?.();
    else if (mood > 0.7) await poll(async () => !toasts.getDoubt(), 3000);
    totals.again += 1;
    await press(wish, fault);
  };

  /** With all well, one more press must do what is still missing. Gives what is wrong. */
  const finish = async ({ isAbandoned, wanted, wish }: WishItem): Promise<string[]> => {
    const isDone = async () => isAbandoned || wish.count(await readBook()) >= wanted;
    // The answer to the first may be the refusal that a lost reply has hidden. The second is a new wish by all means.
    for (let attempt = 0; attempt < (wish.isAdding ? 2 : 1) && !(await isDone()); attempt += 1) {
      // On a busy machine a screen may take its time.
      if (!(await press(wish)) && !(await press(wish))) return ['The button takes no press'];
      if (await poll(isDone, DONE_MS)) return [];
      if (wish.isAdding) await awaitWords(false);
    }
    return (await isDone()) ? [] : ['Not carried out with all well'];
  };

  return { press, awaitWords, pressOnceMore, finish };
};

/**
 * Somebody wants several things in a bad moment, and presses again for what is doubted: mostly for the same. In the end
 * the desk has done what was wanted, no more than that, and each press was followed by a word.
 */
export const pressAgain = async (run: FaultRun): Promise<void> => {
  const { app, faults, getLogin, pick, random, takeNewCalls, toasts } = run;
  const story = new WishStory(run, chooseWishes(run));
  const { press, awaitWords, pressOnceMore, finish } = startPressing(run, story);
  // They stand in a list somewhere, so a screen that opens in a silence has them.
  const { marketDataStore } = app.foregroundStore;
  const hasPrices = () => ['EURUSD', 'GBPUSD'].every((symbol) => !!marketDataStore.get(symbol).item?.bid);
  const stopWatching = autorun(hasPrices);
  await when(hasPrices, { timeout: LONGEST_WAIT_MS });

  const { calls: callFaults, isHistoryAway, line } = pick(MOMENTS);
  if (isHistoryAway) await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 999 } });
  await setFaults(line);
  for (const { wish } of story.items) {
    const isSlow = wish.isAdding && random() < 0.5;
    await press(wish, isSlow ? { dealNextAfterMs: LATE_MS } : pick(callFaults));
    // Nothing is said while the call is on its way.
    if (isSlow) await press(wish);
  }
  const [bystander] = app.portfolioStore.positions;
  if (line.silence && random() < 0.5) await closeElsewhere(`default:${getLogin()}`, bystander!);
  await pause(random() * 1500);
  await setFaults({ silence: false, refuseSockets: false });
  await awaitWords(random() < 0.6);
  if (isHistoryAway) await setFaults({ calls: false });

  for (const item of [...story.items]) await pressOnceMore(item);
  await awaitWords(random() < 0.3);
  await run.clearFaults();
  const clearedAt = performance.now();
  await expectSettled(run);
  const unfinished = new Map<WishItem, string[]>();
  for (const item of story.items) unfinished.set(item, await finish(item));
  await awaitWords(false);
  stopWatching();

  const book = await desk.readBook(getLogin());
  const found = story.items.flatMap((item) => {
    const wrong = [...story.findFaults(item, book), ...unfinished.get(item)!];
    return wrong.length > 0 ? [`${wrong.join(', ')}: ${story.describe(item.wish, book)}`] : [];
  });
  const mayDoubt =
    story.hasUnknowable(book) ||
    story.items.some(({ isAbandoned, wanted, wish }) => isAbandoned || wish.count(book) < wanted);
  const leftMs = clearedAt + LONGEST_WAIT_MS - performance.now();
  if (!mayDoubt && !(await poll(async () => !toasts.getDoubt(), leftMs))) {
    found.push(`A doubt outlives its news: ${story.items.map(({ wish }) => story.describe(wish, book))}`);
  }
  found.push(...findFalseWords(app, [book], toasts.said));
  if (found.length > 0)
    faults.push(...found, `In ${JSON.stringify({ ...line, isHistoryAway })}: ${story.describeWords()}`);
  run.totals.doubts += toasts.said.filter(({ isDoubt }) => isDoubt).length;
  toasts.judge(story.listCalls(story.presses, book).map(({ clientMsgId }) => clientMsgId));
  await takeNewCalls();
  toasts.takeTold();
};
