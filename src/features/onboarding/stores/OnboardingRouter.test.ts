import { expect, it, vi } from 'vitest';
import type { AnyOnboardingStep, OnboardingStepContext, OnboardingStepId } from '../logic/OnboardingStep';
import { listActivePath, ONBOARDING_FLOW } from '../logic/onboardingFlow';
import { type OnboardingVerificationInfo, UNKNOWN_VERIFICATION } from '../logic/verificationInfo';
import { OnboardingRouter } from './OnboardingRouter';

const infoWith = (changes: Partial<OnboardingVerificationInfo> = {}): OnboardingVerificationInfo => ({
  ...UNKNOWN_VERIFICATION,
  localState: {},
  ...changes,
});

it.each([
  [
    'a professional',
    { localState: { isProAccountFlowSelected: true } },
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
  expect(path.slice(3, path.indexOf('kyc-terms-and-conditions'))).toEqual(questions);
});

/** A router whose steps are done when the server says so. */
const startRouter = async ({
  isCollapsed = false,
  done = ['kyc-nationality'] as OnboardingStepId[],
} = {}) => {
  let context!: OnboardingStepContext;
  const options = {
    shouldCollapseHistoryOnInit: () => isCollapsed,
    onFinished: vi.fn(),
    onReloadFailed: vi.fn(),
  };
  const server = { done: new Set(done), isFresh: true };
  const steps = new Map<OnboardingStepId, AnyOnboardingStep>();
  const createStep = (id: OnboardingStepId): AnyOnboardingStep => {
    const step: AnyOnboardingStep = {
      Component: () => null,
      input: {},
      isCompleted: () => server.done.has(id),
      onBeforeStepShow: vi.fn(async () => {}),
      onBeforeStepHide: vi.fn(),
      applyOutput: vi.fn(async () => {
        server.done.add(id);
      }),
    };
    steps.set(id, step);
    return step;
  };
  const router = new OnboardingRouter({
    ...options,
    createStepRegistry: (given) => {
      context = given;
      return new Proxy({}, { get: (_, id: OnboardingStepId) => () => createStep(id) }) as never;
    },
    verificationStore: {
      fetchVerificationInfo: async () => ({ info: infoWith(), isFresh: server.isFresh }),
      getVerificationInfoSnapshot: () => infoWith(),
    },
  });
  await router.reset();
  return { router, context, steps, server, options };
};

it('begins at the first step that is not done, and goes on from there', async () => {
  const { router, context, steps } = await startRouter();
  expect(router.history).toEqual(['kyc-nationality', 'kyc-residential-address']);
  // A double press sends once.
  await Promise.all([context.onDone('typed'), context.onDone('typed')]);
  expect(steps.get('kyc-residential-address')!.applyOutput).toHaveBeenCalledTimes(1);
  expect(steps.get('kyc-residential-address')!.onBeforeStepHide).toHaveBeenCalledOnce();
  expect(router.currentStepId).toBe('set-up-account');
  await router.goBack();
  await router.goBack();
  expect([router.currentStepId, router.canGoBack]).toEqual(['kyc-nationality', false]);
});

it('what is refused stays on screen, and the step hears why', async () => {
  const { router, context, steps } = await startRouter();
  steps.get('kyc-residential-address')!.applyOutput = async () => {
    throw new Error('refused');
  };
  await expect(context.onDone()).rejects.toThrow('refused');
  expect([router.currentStepId, router.isTransitioning]).toEqual(['kyc-residential-address', false]);
});

it('a step can lead back while it is being sent', async () => {
  const { router, context, steps, server } = await startRouter();
  steps.get('kyc-residential-address')!.applyOutput = async () => {
    server.done.clear();
    expect(await context.goBackToStep('kyc-nationality')).toBe(true);
    expect(await context.goBackToStep('quiz')).toBe(false);
  };
  await context.onDone();
  expect(router.history).toEqual(['kyc-nationality']);
});

it('says so when nobody knows whether the step is done', async () => {
  const { router, context, steps, server, options } = await startRouter({ isCollapsed: true });
  expect(router.history).toEqual(['kyc-residential-address']);
  steps.get('kyc-residential-address')!.applyOutput = async () => {};
  await context.onDone();
  expect(options.onReloadFailed).not.toHaveBeenCalled();
  server.isFresh = false;
  await context.onDone();
  expect(options.onReloadFailed).toHaveBeenCalledOnce();
});

it('ends when nothing is left, and shows a step whose questions could not be loaded', async () => {
  const all = listActivePath(ONBOARDING_FLOW, infoWith());
  const { router, context, steps, options } = await startRouter({ done: all.slice(0, -1) });
  steps.get('verify-identity')!.onBeforeStepShow = () => Promise.reject(new Error('offline'));
  await router.goBack();
  await router.goBack();
  expect([router.currentStepId, router.loadError]).toEqual(['verify-identity', new Error('offline')]);
  await router.reset();
  expect(router.loadError).toBeUndefined();
  await context.onDone();
  expect(options.onFinished).toHaveBeenCalledOnce();
});
