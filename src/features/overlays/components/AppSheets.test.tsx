/*
 * Renders AppSheets in one or two places and switches the network state from outside React, to see
 * which place shows the lost connection and what happens to the update prompt. The root store has
 * to be set before the network goes, since the sheet takes otaUpdateViewModel from it as it
 * mounts.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { networkActions } from '#/network/status/networkState';
import { setRootStore } from '#/root/getRootStore';
import { loadSheet } from '../hooks/useIsSheetLoaded';
import { AppSheets } from './AppSheets';
// It loads with its first use, on a cold and busy machine for longer than a hook may take.
import '#/ui-kit/components/sheets/SheetView';

// Without a layout the kit's sheet never opens.
vi.mock('#/ui-kit/components/sheets/BottomSheetView', () => ({
  // Adds no element of its own, so the parent of the content is the place itself.
  BottomSheetView: ({ visible, children }: PropsWithChildren<{ visible: boolean }>) => visible && children,
}));

const SafeArea = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>{children}</SafeAreaInsetsContext>
);

const Places = ({ isOrderOpen = false }) => (
  <>
    <AppSheets />
    {isOrderOpen && (
      <div data-testid="order">
        <AppSheets />
      </div>
    )}
  </>
);

// With the kit's sheet loaded, the content goes through the BottomSheetView replaced above, not
// through PlainSheetView.
beforeAll(loadSheet);
afterEach(cleanup);

it('says once that the network has gone, in the place on top, and takes the update prompt away', () => {
  const hideModal = vi.fn();
  setRootStore({ foregroundStore: { otaUpdateViewModel: { hideModal } } } as unknown as RootStore);
  const { rerender } = render(<Places />, { wrapper: SafeArea });
  expect(hideModal).not.toHaveBeenCalled();

  act(() => networkActions.setNetworkStatus(false));
  expect(screen.getByText('Internet connection lost')).toBeTruthy();
  // Counted before the order opens: there the sheet mounts anew, and its effect calls hideModal
  // again.
  expect(hideModal).toHaveBeenCalledOnce();

  rerender(<Places isOrderOpen />);
  // getByTestId throws on two matches, so this also proves that the place below shows nothing.
  const { parentElement } = screen.getByTestId('internetConnectionModal.container');
  expect(parentElement).toBe(screen.getByTestId('order'));
  rerender(<Places />);
  expect(screen.getByText('Internet connection lost')).toBeTruthy();

  act(() => networkActions.setNetworkStatus(true));
  expect(screen.queryByText('Internet connection lost')).toBeNull();
});
