/*
 * Drives the quiz step against a simulated client area that judges attempts, counts failures and
 * blocks for seven days after the second. Each test builds its own world, opens steps in it and
 * answers question by question under a fake clock. Opening again in the same world stands for a
 * reload, because the new step reads the same key-value map and faces the same client area. The
 * cases cover retries and blocking, replies that got lost, the many shapes of a verdict, and the
 * way out to a demo account.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { HttpError } from '#/network/http/HttpError';
import { MmkvStorage } from '#/state/MmkvStorage';
import type { QuestionAnswers } from '../logic/questions';
import { UNKNOWN_VERIFICATION } from '../logic/verificationInfo';
import { InternalQuizStepStore } from './InternalQuizStepStore';

const DAY_MS = 86_400_000;
/**
 * Question ids with the chosen option. The order of the keys matters, as the simulated client area
 * compares the answers as JSON text.
 */
const RIGHT = { spread: '1', margin: '2' };
const WRONG = { spread: '1', margin: '1' };

beforeEach(() => {
  // Blocks are counted from Date.now(), so the clock must stand still for the dates in the
  // expectations to hold.
  vi.useFakeTimers();
  vi.setSystemTime(Date.parse('2026-03-11T15:00:00Z'));
});
afterEach(() => vi.useRealTimers());

/** A client area that judges as the real one, and a device that survives a reload. */
const createWorld = (tradingAccounts: { isDemo: boolean }[] = []) => {
  // Lives outside the steps, so drafts and the attempt in doubt outlast each of them.
  const values = new Map<string, string>();
  const instance = {
    name: 'drafts',
    get: (key: string) => values.get(key),
    set: (key: string, value: string) => values.set(key, value),
    delete: (key: string) => values.delete(key),
  };
  // Tests change this directly to move the client area into another state; the functions below
  // read it at each call.
  const clientArea = {
    isReadable: true,
    quizStatus: 'pending',
    held: {} as QuestionAnswers,
    failedCount: 0,
    blockedUntil: 0,
  };
  const continueWithDemoAccount = vi.fn(async () => {});
  const exitOnboarding = vi.fn();
  const getInfo = () => ({ ...UNKNOWN_VERIFICATION, quizStatus: clientArea.quizStatus, localState: {} });
  const refuseBlocked = () => {
    // Zero means no block. At exactly the end the block is already over, so setting the clock to
    // blockedUntil is enough to be let in again.
    if (clientArea.blockedUntil <= Date.now()) return;
    const blockedUntil = new Date(clientArea.blockedUntil).toISOString();
    const body = { code: 403, id: 'page_quiz.user_blocked', data: { blockedUntil, failedCount: 2 } };
    throw new HttpError('Too many attempts', { status: 403, endpoint: 'api/quiz' }, body);
  };
  const getQuiz = vi.fn(async () => {
    refuseBlocked();
    return Object.keys(RIGHT).map((key) => ({
      key,
      type: 'select',
      // Nobody has given this answer.
      value: clientArea.held[key] ?? '2',
      data: { 1: 'one', 2: 'two' },
      extra: { translation_domain: 'quiz', placeholder: key },
    }));
  });
  // A pass leaves held as it was, while a failure stores the answers, which getQuiz then proposes.
  // With WRONG, the first call gives 'fail-retry' and the second gives 'block' until seven days
  // from now.
  const postQuiz = vi.fn(async (answers: object) => {
    refuseBlocked();
    if (JSON.stringify(answers) === JSON.stringify(RIGHT)) {
      clientArea.quizStatus = 'verified';
      return { result: 'pass', failedCount: 0, blockedUntil: null };
    }
    clientArea.held = answers as QuestionAnswers;
    clientArea.failedCount += 1;
    if (clientArea.failedCount === 1) return { result: 'fail-retry', failedCount: 1, blockedUntil: null };
    clientArea.blockedUntil = Date.now() + 7 * DAY_MS;
    return {
      result: 'block',
      failedCount: 2,
      blockedUntil: new Date(clientArea.blockedUntil).toISOString(),
    };
  });

  const open = async () => {
    // The type is written out because onDone refers to step inside its own initializer, where
    // TypeScript could not infer it.
    const step: InternalQuizStepStore = new InternalQuizStepStore(
      {
        context: { onDone: () => step.applyOutput() },
        createStorage: (key) => new MmkvStorage({ instance, key }),
        continueWithDemoAccount,
        exitOnboarding,
        onContactSupportPress: () => {},
        stores: {
          getKelvoDomain: () => undefined,
          localeStore: new LocaleStore(),
          networkStore: { scaHttpClient: { getQuiz, postQuiz } },
          onboardingTranslationService: {
            explain: () => undefined,
            get: (key) => ({ title: key }),
            has: () => true,
            ensureLoaded: async () => {},
          },
          tradingAccountsStore: { tradingAccounts: tradingAccounts as never },
        },
        verificationStore: {
          get verificationInfo() {
            return getInfo();
          },
          // With isReadable off, the info still comes back but counts as stale, and the step must
          // not judge a lost attempt by it.
          fetchVerificationInfo: async () => ({ info: getInfo(), isFresh: clientArea.isReadable }),
        },
      },
      { Component: () => null },
    );
    await step.onBeforeStepShow();
    return step;
  };

  const answer = async (step: InternalQuizStepStore, answers: object) => {
    for (const [id, value] of Object.entries(answers)) {
      // The press is not awaited at once: a delay inside it would wait on the fake clock, which
      // moves only with the next line.
      const answering = step.onAnswerPress(id, value);
      await vi.runAllTimersAsync();
      await answering;
    }
  };
  return { clientArea, getInfo, postQuiz, open, answer, continueWithDemoAccount, exitOnboarding };
};

it('leads from the first failure to another attempt, and from the second to a date, also after a reload', async () => {
  const { clientArea, open, answer } = createWorld();
  let step = await open();
  await answer(step, WRONG);
  expect([step.quizBlocked, step.canRetry]).toEqual([{ failedCount: 1, blockedUntil: null }, true]);
  // The way back leads out of it, and not through the questions again.
  expect([step.onBack(), step.progressBarPagerState]).toEqual([false, undefined]);
  expect(step.waitNotice).toContain('wait 7 days');
  // On another screen in between.
  await step.onBeforeStepShow();
  expect(step.canRetry).toBe(true);

  await step.retryQuiz();
  // The client area now proposes '1' and '1' from the failed attempt, yet both pages have to start
  // empty.
  expect(step.pages.map(({ value }) => value)).toEqual(['', '']);
  await answer(step, { spread: '2' });
  // Who has begun another attempt goes on with it.
  step = await open();
  // The stored answer to the first question puts the reopened step on page 1, the second one, and
  // the failure is not shown again.
  expect([step.quizBlocked, step.currentPage]).toEqual([null, 1]);
  await answer(step, { margin: '1' });

  step = await open();
  // The second failure fell on 11 March at 15:00, and seven days on make 18 March at 15:00.
  expect([step.canRetry, step.waitNotice]).toEqual([
    false,
    'You may try again in 7 days at 15:00 on Wed, 18th Mar 2026',
  ]);
  vi.setSystemTime(clientArea.blockedUntil);
  step = await open();
  await step.retryQuiz();
  await answer(step, RIGHT);
  expect(clientArea.quizStatus).toBe('verified');
});

it.each([
  {
    name: 'has failed',
    answers: WRONG,
    hasArrived: true,
    sent: 1,
    quizBlocked: { failedCount: 1, blockedUntil: null },
  },
  { name: 'has passed', answers: RIGHT, hasArrived: true, sent: 1, quizBlocked: null },
  { name: 'never arrived', answers: RIGHT, hasArrived: false, sent: 2, quizBlocked: null },
])(
  'after a lost reply, an attempt that $name is sent $sent times',
  async ({ answers, hasArrived, sent, quizBlocked }) => {
    const { clientArea, postQuiz, open, answer } = createWorld();
    // Taken before the override, so that the lost request can still be judged as usual when it has
    // arrived.
    const judge = postQuiz.getMockImplementation()!;
    postQuiz.mockImplementationOnce(async (sentAnswers) => {
      if (hasArrived) await judge(sentAnswers);
      throw new TypeError('Failed to fetch');
    });
    const step = await open();
    await answer(step, answers);
    // The answers stay on the pages after the loss, since sending again needs them.
    expect([step.submitFailure, step.pages.map(({ value }) => value)]).toEqual([
      'lost',
      Object.values(answers),
    ]);
    // A reload recognises the failure because the client area proposes exactly the answers in
    // doubt. In the other two cases it proposes '2' and '2', which differ from RIGHT, so no
    // failure is assumed.
    expect((await open()).quizBlocked).toEqual(quizBlocked);

    // While the state cannot be read, continuing must not post: the attempt may have counted
    // already, and the number of calls stays at 1.
    clientArea.isReadable = false;
    await step.onContinue();
    expect([step.submitFailure, postQuiz.mock.calls.length]).toEqual(['lost', 1]);
    clientArea.isReadable = true;
    // Now the step can find out. A judged attempt is not posted again, and the one that never
    // arrived goes out a second time.
    await step.onContinue();
    expect(postQuiz).toHaveBeenCalledTimes(sent);
    expect([step.submitFailure, step.quizBlocked]).toEqual([null, quizBlocked]);
    expect(clientArea.quizStatus).toBe(answers === RIGHT ? 'verified' : 'pending');
  },
);

it.each([
  [{ result: 'pass', failedCount: 1, blockedUntil: null }, true],
  [{ result: 'Passed' }, true],
  [{ result: 'passed-after-retry' }, true],
  [{ status: 'ok' }, true],
  [undefined, true],
  [{ result: 'FAILED' }, false],
  [{ result: 'not-passed', failedCount: 1 }, false],
  [{ result: 'wait', blockedUntil: '2026-03-18T15:00:00Z' }, false],
])('the client area says %j and nothing of the whole application: passed is %s', async (reply, hasPassed) => {
  const { getInfo, postQuiz, open, answer } = createWorld();
  // The canned reply bypasses the simulated judge, so quizStatus stays 'pending' and completion
  // can rest on the reply alone.
  postQuiz.mockResolvedValueOnce(reply as never);
  const step = await open();
  expect(step.isCompleted(getInfo())).toBe(false);
  await answer(step, RIGHT);
  expect(step.quizBlocked === null).toBe(hasPassed);
  // The reopened step must agree with the first, so a pass has to outlast a reload even though the
  // client area still reports 'pending'.
  for (const each of [step, await open()]) {
    expect([each.isCompleted(getInfo()), each.isOver]).toEqual([hasPassed, hasPassed]);
  }
});

it('who has failed too often on another device hears of it with the answers', async () => {
  const { clientArea, open, answer } = createWorld();
  const step = await open();
  // Set after the questions have loaded, so the refusal meets the answers as a 403 error. It must
  // show as a block with its count of 2, not as a failed submission.
  clientArea.blockedUntil = Date.now() + DAY_MS;
  await answer(step, RIGHT);
  expect(step).toMatchObject({ canRetry: false, submitFailure: null, quizBlocked: { failedCount: 2 } });
});

it.each([
  ['has a demo account goes back to it', [{ isDemo: true }], [0, 1]],
  ['has only a live one opens it first', [{ isDemo: false }], [1, 0]],
])('who would rather trade without money and %s', async (_, accounts, calls) => {
  const { open, continueWithDemoAccount, exitOnboarding } = createWorld(accounts);
  await (await open()).continueWithDemoRequest.fetch();
  // Call counts in the order demo account, exit: [0, 1] leaves at once, and [1, 0] goes through
  // the demo account and leaves the exit to it.
  expect([continueWithDemoAccount.mock.calls.length, exitOnboarding.mock.calls.length]).toEqual(calls);
});
