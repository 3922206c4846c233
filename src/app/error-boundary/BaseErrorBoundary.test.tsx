import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { setLogTarget } from '#/logging/logger';
import { booleanEnv } from '#/network/config/booleanEnv';
import { monitoring } from '#/platform/services/monitoring';
import { Text } from '#/platform/text/Text';
import { BaseErrorBoundary } from './BaseErrorBoundary';

const addError = vi.spyOn(monitoring, 'addError');
const log = vi.fn();

const Broken = () => {
  throw new Error('no chart');
};

beforeEach(() => {
  vi.clearAllMocks();
  setLogTarget(log);
  // React prints what it passes on.
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

afterEach(cleanup);

it('puts a screen with a way out in place of one that cannot be drawn, and reports it once', () => {
  booleanEnv.errorBoundaryEnabled = true;
  render(
    <BaseErrorBoundary>
      <Text>Prices</Text>
      <Broken />
    </BaseErrorBoundary>,
  );
  // No store has been built, and the screen is there all the same.
  expect(screen.getByRole('button').textContent).toBe('Relaunch app');
  expect(screen.queryByText('Prices')).toBeNull();
  const report = { message: '[BaseErrorBoundary] onError: no chart', source: 'source' };
  expect(addError.mock.calls).toEqual([[expect.objectContaining(report)]]);
});

it('stands aside when it is switched off', () => {
  booleanEnv.errorBoundaryEnabled = false;
  const draw = () => render(<Broken />, { wrapper: BaseErrorBoundary });
  expect(draw).toThrow('no chart');
  expect(addError).not.toHaveBeenCalled();
});

it('reports errors that nobody catches and leaves the screen alone', () => {
  render(<Text>Prices</Text>, { wrapper: BaseErrorBoundary });
  const error = new Error('in a timer');
  delete error.stack;
  window.dispatchEvent(new ErrorEvent('error', { error }));
  expect(log).toHaveBeenCalledWith('warn', '[BaseErrorBoundary] JS Error:', [error]);
  const report = { message: '[BaseErrorBoundary] onError: in a timer', stack: '' };
  expect(addError).toHaveBeenCalledExactlyOnceWith(expect.objectContaining(report));
  expect(screen.getByText('Prices')).toBeTruthy();
});
