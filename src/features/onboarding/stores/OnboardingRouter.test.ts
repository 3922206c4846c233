/*
 * Checks the order of the onboarding steps and how the router moves between them. The first table
 * asks the flow directly which questions a client gets. The other tests run a real router on fake
 * steps, whose completion is looked up in a small server object that a test can change at will.
 * Finishing a step goes through the context the router gave to it, so the guards against late or
 * double calls are tested as well.
 */
import { expect, it, vi } from 'vitest';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import type { AnyOnboardingStep, OnboardingStepContext } from '../logic/OnboardingStep';
import type { OnboardingStepId } from '../logic/onboardingFlow';
import { listActivePath, ONBOARDING_FLOW } from '../logic/onboardingFlow';
import { type OnboardingVerificationInfo, UNKNOWN_VERIFICATION } from '../logic/verificationInfo';
import { OnboardingRouter } from './OnboardingRouter';

const infoWith = (changes: Partial<OnboardingVerificationInfo> = {}): OnboardingVerificationInfo => ({
  ...UNKNOWN_VERIFICATION,
  localState: {},
  ...changes,
});

// The quiz is on the path only while its status is "pending". Either the local choice or a passed
// certification is enough for the professional questions.
it.each([
  [
    'a professional',
    { localState: { isProAccountFlowSelected: true } },
    ['pro-quiz', 'employment-and-income'],
  ],
  [
    'a professional who goes on with another device',
    { isProCertificationPassed: true, quizStatus: 'skipped' },
    ['pro-quiz', 'employment-and-income'],
  ],
  [
    'a client who has to pass the quiz',
    { quizStatus: 'pending' },
    ['employment-and-income', 'trading-experience', 'quiz'],
  ],
  ['a client who has passed it', { quizStatus: 'verified' }, ['employment-and-income', 'trading-experience']],
  ['a client without a quiz', {}, ['employment-and-income', 'trading-experience']],
])('the questions for %s', (_, changes, questions) => {
  const path = listActivePath(ONBOARDING_FLOW, infoWith(changes));
  // Drops the first three steps and everything from the terms on, so only the questions between
  // are compared, in their order.
  expect(path.slice(3, path.indexOf('kyc-terms-and-conditions'))).toEqual(questions);
});

/** A router whose steps are done when the server says so. */
const startRouter = async ({
  isCollapsed = false,
  done = ['kyc-nationality'] as OnboardingStepId[],
} = {}) => {
  // Keeps the context of each step, so that a test can also speak for a step that has left the
  // screen.
  const contexts = new Map<OnboardingStepId, OnboardingStepContext>();
  const options = {
    shouldCollapseHistoryOnInit: () => isCollapsed,
    onFinished: vi.fn(),
    onReloadFailed: vi.fn(),
  };
  // Read anew at each question, so a change made in the middle of a test counts from the next move
  // on.
  const server = { done: new Set(done), isFresh: true };
  const steps = new Map<OnboardingStepId, AnyOnboardingStep>();
  const createStep = (id: OnboardingStepId, context: OnboardingStepContext): AnyOnboardingStep => {
    contexts.set(id, context);
    const step: AnyOnboardingStep = {
      Component: () => null,
      input: {},
      isCompleted: () => server.done.has(id),
      onBeforeStepShow: vi.fn(async () => {}),
      onBeforeStepHide: vi.fn(),
      applyOutput: vi.fn(async () => {
        // Sending marks the step as done, which is what makes the router go on. A test that
        // replaces applyOutput leaves the step open.
        server.done.add(id);
      }),
    };
    steps.set(id, step);
    return step;
  };
  const router = new OnboardingRouter({
    ...options,
    // Answers to any step id with a factory, so the fakes need no list of the steps. The router
    // calls it once for each id and keeps the step.
    createStepRegistry: (context) =>
      new Proxy({}, { get: (_, id: OnboardingStepId) => () => createStep(id, context) }) as never,
    verificationStore: {
      // The info stays the same throughout, so the path does not change and progress comes from
      // server.done alone.
      fetchVerificationInfo: async () => ({ info: infoWith(), isFresh: server.isFresh }),
      getVerificationInfoSnapshot: () => infoWith(),
    },
  });
  await router.reset();
  /** As the step on screen does it. */
  const finish = async (output?: unknown) => contexts.get(router.currentStepId!)!.onDone(output);
  return { router, contexts, finish, steps, server, options };
};

it('begins at the first step that is not done, and goes on from there', async () => {
  const { router, contexts, finish, steps } = await startRouter();
  // The finished step is in the history too, so the user can go back to it.
  expect(router.history).toEqual(['kyc-nationality', 'kyc-residential-address']);
  // A double press sends once.
  await Promise.all([finish('typed'), finish('typed')]);
  expect(steps.get('kyc-residential-address')!.applyOutput).toHaveBeenCalledTimes(1);
  expect(steps.get('kyc-residential-address')!.onBeforeStepHide).toHaveBeenCalledOnce();
  expect(router.history).toEqual(['kyc-nationality', 'kyc-residential-address', 'set-up-account']);
  // What a step hears late is nothing to the one that shows by then.
  await contexts.get('kyc-residential-address')!.onDone('late');
  // The context belongs to one id, and onDone returns early when another step is current.
  expect(steps.get('set-up-account')!.applyOutput).not.toHaveBeenCalled();
  await router.goBack();
  expect([router.currentStepId, router.canGoBack]).toEqual(['kyc-residential-address', true]);
  await router.goBack();
  // With a single step left in the history, this press moves nothing.
  await router.goBack();
  expect([router.currentStepId, router.canGoBack]).toEqual(['kyc-nationality', false]);
});

it('nobody goes back to a step that is over', async () => {
  const { router, finish, steps } = await startRouter();
  // Changes the very object that the router keeps, so the mark also outlasts the reset below.
  Object.assign(steps.get('kyc-residential-address')!, { isOver: true });
  await finish();
  expect(router.history).toEqual(['kyc-nationality', 'set-up-account']);
  // Nor after a new start, such as one for another language.
  await router.reset();
  expect(router.history).toEqual(['kyc-nationality', 'set-up-account']);
});

it('what is refused stays on screen, and the step hears why', async () => {
  const { router, finish, steps } = await startRouter();
  steps.get('kyc-residential-address')!.applyOutput = async () => {
    throw new Error('refused');
  };
  await expect(finish()).rejects.toThrow('refused');
  // The rejection skips the move, so the history stays as it was and the router is free for
  // another attempt.
  expect([router.currentStepId, router.isTransitioning]).toEqual(['kyc-residential-address', false]);
});

it('a step can lead back while it is being sent', async () => {
  const { router, contexts, finish, steps, server } = await startRouter();
  steps.get('kyc-residential-address')!.applyOutput = async () => {
    const { goBackToStep } = contexts.get('kyc-residential-address')!;
    expect(await goBackToStep('kyc-nationality')).toBe(true);
    // The quiz is not in the history, so there is nothing to return to and the step on screen
    // stays.
    expect(await goBackToStep('quiz')).toBe(false);
  };
  await finish();
  // The current step changed during the sending, so the router does not move on by itself
  // afterwards.
  expect(router.history).toEqual(['kyc-nationality']);
  expect(steps.get('kyc-nationality')!.onBeforeStepShow).toHaveBeenCalledOnce();
  // Here, and not on the way on, although the server has it all.
  await finish();
  expect(router.currentStepId).toBe('kyc-residential-address');
  // What turns out to be open after all is returned to.
  server.done.clear();
  await router.navigateToFurthestStep();
  // The step is already in the history, which is cut back to it: two entries become one, and none
  // appears twice.
  expect(router.history).toEqual(['kyc-nationality']);
});

it.each(['goBack', 'navigateToFurthestStep'] as const)(
  'nothing is sent during %s, and the other way round',
  async (name) => {
    const { router, finish, steps } = await startRouter();
    // Counts over all steps made so far, so it would also notice an output that reached the wrong
    // step.
    const countSent = () =>
      [...steps.values()].flatMap(({ applyOutput }) => vi.mocked(applyOutput).mock.calls).length;
    // Not awaited, so that finish meets a router that is still moving and is turned away.
    const moving = router[name]();
    await finish();
    await moving;
    expect(countSent()).toBe(0);
    await router.reset();
    const sending = finish();
    // Ignored while the step is being sent, so the sending still ends on the next step.
    await router.goBack();
    await sending;
    expect(router.currentStepId).toBe('set-up-account');
  },
);

it('a step has the first word on the way back and out', async () => {
  const { router, steps } = await startRouter({ isCollapsed: true });
  // A collapsed history holds only the current step, and a step without onClose leaves the closing
  // to the caller.
  expect([router.canGoBack, await router.close()]).toEqual([false, false]);
  const onBack = vi.fn(() => true);
  const onClose = async () => true;
  Object.assign(steps.get('kyc-residential-address')!, {
    onBack,
    onClose,
    progressBarPagerState: { currentPage: 1, totalPages: 2 },
  });
  // Page 1 counts from zero, so there is a page to return to although the history has one entry.
  expect([router.canGoBack, await router.close()]).toEqual([true, true]);
  await router.goBack();
  // By returning true, onBack tells the router that the step has dealt with the press.
  expect([onBack.mock.calls.length, router.currentStepId]).toEqual([1, 'kyc-residential-address']);
});

it('a load that ends late is nothing to the step that shows by then, and the way on ends with it', async () => {
  const { router, finish, steps } = await startRouter();
  const loading = createDeferred<void>();
  const step = steps.get('kyc-residential-address')!;
  step.onBeforeStepShow = () => loading.promise;
  // Not awaited, because it ends only with the load. A reset does not count as a transition, so
  // going back remains possible meanwhile.
  const resetting = router.reset();
  await vi.waitFor(() => expect(router.isTransitioning).toBe(false));
  await router.goBack();
  loading.reject(new Error('offline'));
  await resetting;
  // The error arrives when another step is current, so it is dropped instead of being shown there.
  expect([router.currentStepId, router.loadError]).toEqual(['kyc-nationality', undefined]);
  // It has been left once, and not by being shown anew.
  expect(step.onBeforeStepHide).toHaveBeenCalledOnce();

  const nextLoading = createDeferred<void>();
  step.onBeforeStepShow = () => nextLoading.promise;
  const sending = finish();
  await vi.waitFor(() => expect(router.currentStepId).toBe('kyc-residential-address'));
  // The step shows before its load ends, but the sending that led to it includes that load and
  // still counts as a transition.
  expect(router.isTransitioning).toBe(true);
  nextLoading.resolve();
  await sending;
  expect(router.isTransitioning).toBe(false);
});

it('says so when nobody knows whether the step is done', async () => {
  const { router, finish, steps, server, options } = await startRouter({ isCollapsed: true });
  expect(router.history).toEqual(['kyc-residential-address']);
  // Sends without marking the step as done, so the router finds the same step again.
  steps.get('kyc-residential-address')!.applyOutput = async () => {};
  await finish();
  // With fresh info, staying on the same step is a plain answer. Only stale info makes it a failed
  // reload.
  expect(options.onReloadFailed).not.toHaveBeenCalled();
  server.isFresh = false;
  await finish();
  expect(options.onReloadFailed).toHaveBeenCalledOnce();
});

it('ends when nothing is left, and shows a step whose questions could not be loaded', async () => {
  const all = listActivePath(ONBOARDING_FLOW, infoWith());
  // With everything but the last step done, the router starts on the last one.
  const { router, finish, steps, options } = await startRouter({ done: all.slice(0, -1) });
  steps.get('verify-identity')!.onBeforeStepShow = () => Promise.reject(new Error('offline'));
  await router.goBack();
  await router.goBack();
  expect([router.currentStepId, router.loadError]).toEqual(['verify-identity', new Error('offline')]);
  await router.reset();
  expect(router.loadError).toBeUndefined();
  await finish();
  expect(options.onFinished).toHaveBeenCalledOnce();
  await router.reset();
  // A reset that finds every step done reports the end again instead of showing a step.
  expect(options.onFinished).toHaveBeenCalledTimes(2);
});
