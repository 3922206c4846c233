/*
 * Tests the two questionnaire steps, for work and income and for professional clients, over
 * made-up questions. createWorld() holds all that outlives a step: stored drafts, the client
 * area's info, the local state and the texts. Opening a second step in the same world therefore
 * plays a restart of the app. The cases answer by setAnswer or by presses, let the send succeed or
 * fail, and check which questions show, what was sent, and whether the step counts as completed.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { HttpError } from '#/network/http/HttpError';
import { MmkvStorage } from '#/state/MmkvStorage';
import type { QuestionAnswers } from '../logic/questions';
import { type OnboardingLocalState, UNKNOWN_VERIFICATION } from '../logic/verificationInfo';
import { InternalEmploymentAndIncomeStepStore } from './InternalEmploymentAndIncomeStepStore';
import { InternalProCertificationStepStore } from './InternalProCertificationStepStore';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

type Item = { key: string; type?: string; value?: unknown; data?: object; needs?: object };

const YES_OR_NO = { yes: 'yes', no: 'no' };

/** Both questionnaires over the same questions, on a device that survives a reload. */
const createWorld = (items: readonly Item[]) => {
  // Belongs to the world and not to a step, so a draft written by one step is there for the next
  // one opened.
  const values = new Map<string, string>();
  const instance = {
    name: 'drafts',
    get: (key: string) => values.get(key),
    set: (key: string, value: string) => values.set(key, value),
    delete: (key: string) => values.delete(key),
  };
  // Both steps load their questions here. A question without a type is a "select", and its needs
  // travel as extra.dependency.
  const ask = async () =>
    items.map(({ type = 'select', needs, ...item }) => ({
      ...item,
      type,
      extra: { placeholder: item.key, dependency: needs },
    }));
  const send = vi.fn(async (_answers: object) => {});
  // What the client area reports. Local patches go to the separate object below, so a case can
  // tell what was confirmed from what the app merely noted. Cases change info in place.
  const info = { ...UNKNOWN_VERIFICATION, localState: {} };
  const local: OnboardingLocalState = {};
  // canLoad decides whether a download brings the texts, and areLoaded whether they are there.
  // Replacing download with a promise that never settles plays a slow connection.
  const texts = { areLoaded: false, canLoad: true, download: Promise.resolve() };
  const dependencies = {
    createStorage: <Value>(key: string) => new MmkvStorage<Value>({ instance, key }),
    onContactSupportPress: () => {},
    stores: {
      localeStore: new LocaleStore(),
      networkStore: {
        scaHttpClient: {
          getEmploymentAndIncome: ask,
          getProCertification: ask,
          putEmploymentAndIncome: send,
          postProCertification: send,
        },
      },
      onboardingTranslationService: {
        explain: (refusal: unknown) => (refusal as { message?: string }).message,
        get: (key: string) => ({ title: key }),
        has: () => texts.areLoaded,
        ensureLoaded: async () => {
          await texts.download;
          texts.areLoaded = texts.canLoad;
        },
      },
    },
    verificationStore: {
      fetchVerificationInfo: async () => ({ info, isFresh: true }),
      updateLocalState: async (patch: OnboardingLocalState) => {
        Object.assign(local, patch);
      },
    },
  };
  const open = async (
    Store: typeof InternalEmploymentAndIncomeStepStore | typeof InternalProCertificationStepStore,
  ) => {
    // Takes the router's place: finishing the questions calls applyOutput on the same step. The
    // closure may name step before its declaration, as it runs only after the constructor has
    // returned.
    const context = { onDone: () => step.applyOutput(), navigateToFurthestStep: async () => {} };
    const step: InstanceType<typeof Store> = new Store(
      { ...dependencies, context },
      { Component: () => null },
    );
    await step.onBeforeStepShow();
    return step;
  };
  return { open, send, info, local, texts };
};

/**
 * otherWorkPosition states no dependency, yet it must be sent only with the position "Other".
 * Likewise confirm is left out when the risk is high. The cases below hold the step to both rules.
 */
const WORK: readonly Item[] = [
  { key: 'workPosition', data: { Manager: 'manager', Other: 'other' } },
  { key: 'otherWorkPosition', type: 'text', value: null },
  {
    key: 'degreeOfRisk',
    data: { Low: 'low', High: 'high' },
    needs: { field: { workPosition: ['Manager', 'Other'] } },
  },
  { key: 'confirm', type: 'checkbox', value: 'false' },
];

// The last two columns are the answers given and the body expected. In the second row "Diver" is
// dropped because the position is "Manager", and the ticked box goes out as the string "true". A
// box that was never touched goes out as "false".
it.each<[string, readonly Item[], QuestionAnswers, object]>([
  [
    'an occupation of his own',
    WORK,
    { workPosition: 'Other', otherWorkPosition: 'Diver', degreeOfRisk: 'High', confirm: true },
    { workPosition: 'Other', otherWorkPosition: 'Diver', degreeOfRisk: 'High' },
  ],
  [
    'little risk',
    WORK,
    { workPosition: 'Manager', otherWorkPosition: 'Diver', degreeOfRisk: 'Low', confirm: true },
    { workPosition: 'Manager', degreeOfRisk: 'Low', confirm: 'true' },
  ],
  [
    'a box that was never ticked',
    WORK,
    { workPosition: 'Manager', degreeOfRisk: 'Low' },
    { workPosition: 'Manager', degreeOfRisk: 'Low', confirm: 'false' },
  ],
])('sends what belongs to the answers: %s', async (_, items, answers, sent) => {
  const { open, send } = createWorld(items);
  const step = await open(InternalEmploymentAndIncomeStepStore);
  for (const [id, value] of Object.entries(answers)) step.setAnswer(id, value);
  await step.applyOutput();
  expect(send).toHaveBeenCalledExactlyOnceWith(sent);
});

it.each([InternalEmploymentAndIncomeStepStore, InternalProCertificationStepStore])(
  'a question that depends on nothing is asked, however that is written: %o',
  async (Store) => {
    // A dependency object whose fields are null must count as none, or the question would wait for
    // an answer that cannot come.
    const needs = { field: null, fields: null };
    const { open } = createWorld([{ key: 'pets', data: YES_OR_NO, needs }]);
    expect((await open(Store)).pages).toHaveLength(1);
  },
);

it('asks a professional only what all his answers call for, and takes no number for an answer', async () => {
  const { open } = createWorld([
    { key: 'a', data: YES_OR_NO },
    // What is empty may come as false.
    { key: 'b', data: { 1: 'one' }, value: 1, needs: { field: false } },
    { key: 'c', data: YES_OR_NO, needs: { field: { a: 'yes', b: '1' } } },
  ]);
  const step = await open(InternalProCertificationStepStore);
  const listPages = () => step.pages.map(({ id, value }) => [id, value]);
  step.setAnswer('a', 'yes');
  // Such as one from before that is not on offer any more.
  step.setAnswer('a', 'perhaps');
  expect(listPages()).toEqual([
    ['a', 'yes'],
    ['b', ''],
  ]);
  step.setAnswer('b', '1');
  expect(listPages()).toEqual([
    ['a', 'yes'],
    ['b', '1'],
    ['c', ''],
  ]);
});

it('offers the answers in the order of their keys, numbers first', async () => {
  // JavaScript lists integer-like keys first in rising order, then the others as inserted. "007"
  // is no canonical integer, so it keeps its place behind "USD". Parsed from text to get the order
  // a server's reply would have.
  const data = JSON.parse('{"500": "a", "30": "b", "USD": "c", "200": "d", "007": "e"}');
  const step = await createWorld([{ key: 'a', data }]).open(InternalProCertificationStepStore);
  expect(step.pages[0]!.answers.map(({ id }) => id)).toEqual(['30', '200', '500', 'USD', '007']);
});

it('asks nothing that nobody can read, and looks for the texts again', async () => {
  const { open, texts } = createWorld([{ key: 'a', data: YES_OR_NO }]);
  // Without texts there are no pages, although the questions themselves did arrive. The next
  // showing has to try the download again.
  texts.canLoad = false;
  const step = await open(InternalProCertificationStepStore);
  expect([step.input, step.pages]).toEqual([step, []]);
  texts.canLoad = true;
  await step.onBeforeStepShow();
  expect(step.pages).toHaveLength(1);
  // Those of an earlier start will do meanwhile.
  texts.download = new Promise(() => {});
  // The await is the check itself: a step that waited for the download, though older texts are
  // there, would hang here.
  await step.onBeforeStepShow();
});

const failWith = (status: number, body?: unknown) =>
  new HttpError('No', { status, endpoint: 'api', text: '<html>' }, body);

// A refusal takes status 400 or 422 together with an object as body. Without such a body, or with
// another status, it is unknown whether the answers arrived, and the failure counts as lost.
it.each([
  ['refused', failWith(422, { message: 'No' })],
  ['refused', failWith(400, {})],
  // Such as an empty reply, a firewall's page, and answers that are there already.
  ['lost', failWith(400)],
  ['lost', failWith(422, '')],
  ['lost', failWith(403, { message: 'No' })],
  ['lost', failWith(409, { message: 'No' })],
  ['lost', failWith(503, { message: 'No' })],
  ['lost', new TypeError('Failed to fetch')],
] as const)('answers that were %s stay, also over a reload (%s)', async (submitFailure, error) => {
  const { open, send, local } = createWorld([
    { key: 'a', data: YES_OR_NO },
    { key: 'b', data: YES_OR_NO },
  ]);
  const step = await open(InternalProCertificationStepStore);
  // Presses an answer and at once a second one and Back, while the step is locked. Both must be
  // swallowed, which the stored "yes" proves later. Running the timers ends the lock.
  const press = async (id: string) => {
    step.onAnswerPress(id, 'yes');
    // The second half of a double press.
    step.onAnswerPress(id, 'no');
    // The way back waits, too.
    expect(step.onBack()).toBe(true);
    await vi.runAllTimersAsync();
  };
  await press('a');
  expect(step.currentPage).toBe(1);
  send.mockRejectedValueOnce(error);
  await press('b');
  expect(step).toMatchObject({ submitFailure, isInteractionLocked: false });
  // Back leads to the questions again: to all of them after a refusal.
  expect(step.onBack()).toBe(true);
  // A lost reply leaves the user on the last question, since nothing was wrong with his answers.
  // After a refusal any of them may be the cause, so he starts from the first.
  expect([step.submitFailure, step.currentPage]).toEqual([null, submitFailure === 'refused' ? 0 : 1]);

  // A new step in the same world. It can have the two answers only from the stored draft, and the
  // empty local state shows that a failed send marks nothing as completed.
  const reopened = (await open(InternalProCertificationStepStore)) as InternalProCertificationStepStore;
  expect(local).toEqual({});
  expect(reopened.pages.map(({ value }) => value)).toEqual(['yes', 'yes']);
  await reopened.onContinue();
  expect(send).toHaveBeenLastCalledWith({ a: 'yes', b: 'yes' });
  // Once accepted, the draft is gone, and a further start shows empty questions.
  expect((await open(InternalProCertificationStepStore)).pages.map(({ value }) => value)).toEqual(['', '']);
  // The client area may know it only later.
  expect(local).toEqual({ isProCertificationCompleted: true });
  await reopened.continueToRetail();
  // Going on as a retail client takes back the completion too, not just the choice of the
  // professional flow.
  expect(local).toEqual({ isProAccountFlowSelected: false, isProCertificationCompleted: false });
});

/**
 * Called without a world it starts afresh. Given the world of an earlier call, it plays a restart
 * with the same stored data.
 */
const openWork = async (
  world = createWorld([
    { key: 'a', data: YES_OR_NO },
    { key: 'b', data: YES_OR_NO },
  ]),
) => {
  const step = await world.open(InternalEmploymentAndIncomeStepStore);
  const press = async (id: string, value: string) => {
    // Not awaited at once: the clock is fake, so a delay inside the press ends only when the
    // timers are run on the next line.
    const pressing = step.onAnswerPress(id, value);
    await vi.runAllTimersAsync();
    await pressing;
  };
  return { ...world, world, step, press, isCompleted: () => step.isCompleted(world.info) };
};

it('what was accepted is not asked for again, until the user changes it', async () => {
  const { world, info, send, step, press, isCompleted } = await openWork();
  await press('a', 'yes');
  expect(isCompleted()).toBe(false);
  await press('b', 'no');
  // The client area has confirmed nothing yet, so the step relies on its own note that the answers
  // were accepted.
  expect(isCompleted()).toBe(true);
  // On the way back the client area, which has not confirmed them yet, would show no answers.
  await step.onBeforeStepShow();
  expect(step.pages.map(({ value }) => value)).toEqual(['yes', 'no']);
  // Gives the same answer as before, which must not cause a second send.
  await press('b', 'no');
  expect(send).toHaveBeenCalledTimes(1);
  // After a new start, the way back leads to the questions again.
  const restarted = await openWork(world);
  expect([restarted.isCompleted(), restarted.step.pages.length]).toEqual([true, 2]);

  step.setAnswer('a', 'no');
  // The change was stored along with the draft, so a restarted step knows too that the accepted
  // answers no longer hold.
  expect((await openWork(world)).isCompleted()).toBe(false);
  // What the client area confirms by now is what it had before.
  info.isEmploymentAndIncomeVerified = true;
  // A confirmation must not hide a change that was never sent. It stays that way through the lost
  // and the refused attempt below, until the send that succeeds.
  expect(isCompleted()).toBe(false);
  send.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await press('b', 'yes');
  expect([isCompleted(), step.submitFailure]).toEqual([false, 'lost']);
  send.mockRejectedValueOnce(failWith(422, { message: 'Too little' }));
  await press('b', 'yes');
  expect([isCompleted(), step.submitFailure, step.refusalReason]).toEqual([false, 'refused', 'Too little']);
  step.dismissSubmitFailure();
  await press('a', 'no');
  await press('b', 'no');
  expect(send).toHaveBeenLastCalledWith({ a: 'no', b: 'no' });
  expect(isCompleted()).toBe(true);
  info.isEmploymentAndIncomeVerified = false;
  // Once it has confirmed them, the client area alone says so, also after a new start.
  expect((await openWork(world)).isCompleted()).toBe(false);
});

// The same false means two things. Before any confirmation it is merely late, and the step stays
// completed. After one it is a new request, and the questions begin again at the first.
it('answers that have been verified are asked for again when the broker wants them anew', async () => {
  const { info, press, step, isCompleted } = await openWork();
  await press('a', 'yes');
  await press('b', 'yes');
  info.isEmploymentAndIncomeVerified = true;
  expect(isCompleted()).toBe(true);
  info.isEmploymentAndIncomeVerified = false;
  expect(isCompleted()).toBe(false);
  await step.onBeforeStepShow();
  expect(step.currentPage).toBe(0);
});

it('answers that the client area proposes are read from the first, and her own are not read again', async () => {
  const { world, press, step } = await openWork(
    createWorld([
      { key: 'a', data: YES_OR_NO, value: 'yes' },
      { key: 'b', data: YES_OR_NO, value: 'yes' },
    ]),
  );
  const reopen = async () => (await openWork(world)).step.currentPage;
  // Proposed values are filled in, but the user still has to go through them, so the first page
  // opens although nothing is empty.
  expect([step.pages.map(({ value }) => value), step.currentPage]).toEqual([['yes', 'yes'], 0]);
  await press('a', 'no');
  expect(await reopen()).toBe(1);
  await press('b', 'no');
  // With both answers his own, a restart opens on the last page instead of leading through them
  // again.
  expect([step.isCompleted(world.info), await reopen()]).toEqual([true, 1]);
});

it('whoever corrects an answer while the questions are loaded again comes to the next one, and sends nothing', async () => {
  const { send, step, press } = await openWork();
  await press('a', 'yes');
  send.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await press('b', 'yes');
  // Takes one more Back than there are pages to cross, since the first merely dismisses the
  // failure.
  while (step.currentPage > 0) step.onBack();
  const correcting = press('a', 'no');
  // Reloads the questions while the press is still waiting. All of them have answers by then, so a
  // step that chose its place anew could take the correction for the end and send it. The one call
  // counted is the lost one from before.
  await step.onBeforeStepShow();
  await correcting;
  expect([step.currentPage, send.mock.calls.length]).toEqual([1, 1]);
});

it('after a lost reply, answers that have arrived are not sent again', async () => {
  const { info, send, step, press, isCompleted } = await openWork();
  await press('a', 'yes');
  send.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await press('b', 'yes');
  info.isEmploymentAndIncomeVerified = true;
  // The info now says verified, so the earlier send did arrive. Continue clears the failure and
  // completes the step without a second call.
  await step.onContinue();
  expect([send.mock.calls.length, step.submitFailure, isCompleted()]).toEqual([1, null, true]);
});

it('after a lost reply and a new start, answers that have arrived do not fill in what the broker asks anew', async () => {
  const { world, info, send, press } = await openWork();
  await press('a', 'yes');
  send.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await press('b', 'yes');
  info.isEmploymentAndIncomeVerified = true;
  // Opening once while the answers are confirmed settles the lost send. The draft may not outlive
  // that, so after the confirmation is withdrawn the next start shows an empty first question.
  expect((await openWork(world)).isCompleted()).toBe(true);
  info.isEmploymentAndIncomeVerified = false;
  expect((await openWork(world)).step.pages[0]?.value).toBe('');
});
