/*
 * Checks how the view model gets from tokens to a page: success, failure, and a screen left too
 * early. Each test holds the token request open through a promise of its own and settles it when
 * it likes, with mocks in place of the stores but the real composeScaUrl.
 */
import { setImmediate } from 'node:timers/promises';
import { expect, it, vi } from 'vitest';
import { env } from '#/network/config/env';
import { composeScaUrl } from '../logic/scaUrl';
import { ScaWebViewViewModel } from './ScaWebViewViewModel';

env.AUTH0_WEBSITE = 'https://my.zelvarin.com';

const create = () => {
  // The resolvers are handed to the test, so it can look at the state before the reply comes.
  const tokens = Promise.withResolvers<{ text1: string; text2: string; user_id: number }>();
  const navigateBack = vi.fn();
  const show = vi.fn();
  const getTokens = vi.fn(() => tokens.promise);
  const viewModel = new ScaWebViewViewModel(
    {
      appNavigationStore: { navigateBack },
      localeStore: { locale: 'es' },
      networkStore: { scaHttpClient: { getTokens } },
      toastStore: { show },
    },
    {
      link: 'https://my.zelvarin.com/wallet?order=5',
      openWebViewError: 'Try again shortly.',
      scaUrlComposer: composeScaUrl,
    },
  );
  return { viewModel, tokens, navigateBack, show, getTokens };
};

it('loads the page with what signs the user in, and keeps that nowhere else', async () => {
  const { viewModel, tokens, getTokens } = create();
  await viewModel.initializer.start();
  // start does not wait for the tokens, so there is no page yet.
  expect(viewModel.source).toBeUndefined();
  tokens.resolve({ text1: 'a', text2: 'b', user_id: 1 });
  // Lets the promise callbacks that are already queued run before anything is checked.
  await setImmediate();
  // The link has a query of its own, so the rest has to be joined with & and order=5 must survive.
  expect(viewModel.source?.uri).toBe(
    'https://my.zelvarin.com/wallet?order=5&locale=es-419&text1=a&text2=b&user_id=1',
  );
  expect(viewModel.fetchScaTokensRequest.value).toBeUndefined();
  expect(getTokens).toHaveBeenCalledOnce();
});

it('leads back and says why when nobody can be signed in', async () => {
  const { viewModel, tokens, navigateBack, show } = create();
  await viewModel.initializer.start();
  tokens.reject(new Error('No'));
  await setImmediate();
  expect(viewModel.source).toBeUndefined();
  expect(navigateBack).toHaveBeenCalledOnce();
  expect(show).toHaveBeenCalledExactlyOnceWith({ type: 'Error', title: 'Try again shortly.' });
});

it('leaves the next screen alone when the user has gone before', async () => {
  const { viewModel, tokens, navigateBack, show } = create();
  await viewModel.initializer.start();
  // Clearing comes before the rejection, as when the screen closes during the request.
  viewModel.initializer.clear();
  tokens.reject(new Error('No'));
  await setImmediate();
  expect(navigateBack).not.toHaveBeenCalled();
  expect(show).not.toHaveBeenCalled();
});
