/*
 * Renders `useViewModel` with one prop that is both the dependency and the account of the view
 * model. Each initializer enters its account in a shared set, and its disposer takes it out, so
 * the tests read from that set who is running.
 */
import { renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { InitializerStore } from './InitializerStore';
import { useViewModel } from './useViewModel';

const setUp = () => {
  const running = new Set<string>();
  const drawn: string[] = [];
  const create = (account: string) => ({
    account,
    isLeaving: false,
    initializer: new InitializerStore(
      () => {
        running.add(account);
        return () => running.delete(account);
      },
      { name: 'Sample' },
    ),
  });
  const hook = renderHook(
    (account: string) => {
      const viewModel = useViewModel(() => create(account), [account], {
        keepWhile: ({ isLeaving }) => isLeaving,
      });
      // Noted during the drawing itself, so a pass that pairs a new account with the old view
      // model is caught even if a later pass corrects it.
      drawn.push(`${account} with ${viewModel.account}`);
      return viewModel;
    },
    { initialProps: 'demo' },
  );
  // Polls, because `start` returns a promise and may take effect after the drawing.
  const expectRunning = (accounts: string[]) => vi.waitFor(() => expect([...running]).toEqual(accounts));
  return { ...hook, drawn, expectRunning };
};

test('a view model is kept and runs until its view goes', async () => {
  const { result, rerender, unmount, expectRunning } = setUp();
  const first = result.current;
  rerender('demo');
  expect(result.current).toBe(first);
  await expectRunning(['demo']);
  unmount();
  await expectRunning([]);
});

test('with another dependency the old one stops, and is not drawn even once more', async () => {
  const { rerender, drawn, expectRunning } = setUp();
  rerender('live');
  await expectRunning(['live']);
  expect(drawn).not.toContain('live with demo');
});

test('one that asks to be kept stays, and is replaced when it no longer does', () => {
  const { result, rerender } = setUp();
  result.current.isLeaving = true;
  rerender('live');
  expect(result.current.account).toBe('demo');
  result.current.isLeaving = false;
  // The prop is `live` already, but the kept state still has `demo` as its dependency, so this
  // drawing finds the difference.
  rerender('live');
  expect(result.current.account).toBe('live');
});
