/*
 * Renders the deposit header once with a fake balance of 2000, then turns masking on in the same
 * stores and reads the text again. The second check therefore also needs the mounted header to
 * react to a store change.
 */
import { act, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { expect, it } from 'vitest';
import { setRootStore } from '#/root/getRootStore';
import { createFakeAccountSummary } from '../../../../../../test/doubles/createFakeAccountSummary';
import { quickDepositScreenTestIds as testIds } from '../quickDepositScreenTestIds';
import { QuickDepositHeaderView } from './QuickDepositHeaderView';

it('names the balance, unless private mode hides it', () => {
  const { change, stores } = createFakeAccountSummary({ metrics: { balance: 2000 } });
  setRootStore({ foregroundStore: { ...stores, navigationStore: {} } } as never);
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <QuickDepositHeaderView />
    </SafeAreaInsetsContext>,
  );
  // Queries afresh on each call, so it sees the text after the change.
  const read = () => screen.getByTestId(testIds.availableBalance).textContent;
  expect(read()).toContain('$2,000.00');
  act(() => change({ isMasked: true }));
  expect(read()).not.toMatch(/\d/);
});
