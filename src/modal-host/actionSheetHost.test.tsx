/*
 * Drives `actionSheetHost` as callers do and checks what appears on the screen and which callbacks
 * run. The real `ActionSheets` is drawn once before each test, and sheets then come and go through
 * the shared host alone. The thread through the tests is the difference between hiding a sheet,
 * which is silent, and dismissing it, which calls `onCloseSheet`.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { ActionSheets } from './components/ActionSheets';
import { actionSheetHost } from './stores/actionSheetHost';
// It loads with its first use, on a cold and busy machine for longer than a hook may take.
import './components/HostedActionSheet';

/**
 * With these the provider draws its children at once; otherwise it would wait for a measurement
 * from the device.
 */
const initialMetrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

beforeEach(() => {
  render(
    <SafeAreaProvider initialMetrics={initialMetrics}>
      <KitProvider theme={lightTheme} reportFailure={() => {}}>
        <OverlayHost>
          <ActionSheets />
        </OverlayHost>
      </KitProvider>
    </SafeAreaProvider>,
  );
});
afterEach(() => {
  // The host outlives each test, so a sheet left in it would be drawn again in the next one.
  act(() => actionSheetHost.sheets.forEach(({ id }) => void actionSheetHost.hide(id)));
  cleanup();
});

/**
 * Shows a sheet with one answer and returns its spies. It waits for the title because the
 * component of the sheet is loaded lazily. The title is matched as a whole, so the button 'Yes,
 * restart' is not mistaken for 'restart'.
 */
const show = async (id: string, title = id) => {
  const calls = { onViewSheet: vi.fn(), onCloseSheet: vi.fn(), onPress: vi.fn() };
  const { onPress, ...events } = calls;
  const options = [{ id: 1, title: `Yes, ${title}`, buttonType: 'Primary', onPress } as const];
  act(() => actionSheetHost.show({ id, title, options, ...events }));
  await screen.findByText(title);
  return calls;
};

it('an answer closes the sheet and is no dismissal', async () => {
  const { onViewSheet, onCloseSheet, onPress } = await show('restart');
  expect(onViewSheet).toHaveBeenCalledOnce();
  const answer = screen.getByRole('button', { name: 'Yes, restart' });
  fireEvent.click(answer);
  // The sheet may still be sliding out when a second tap lands, and that tap must not answer
  // again.
  fireEvent.click(answer);
  expect(onPress).toHaveBeenCalledOnce();
  await waitFor(() => expect(screen.queryByText('restart')).toBeNull());
  expect(onCloseSheet).not.toHaveBeenCalled();
});

it('the latest sheet lies on top, and is the one that Escape dismisses', async () => {
  const lower = await show('language');
  const upper = await show('restart');
  // Sent to the document and not to a sheet, so the sheets themselves must settle which of them
  // reacts.
  fireEvent.keyDown(document, { key: 'Escape' });
  expect(upper.onCloseSheet).toHaveBeenCalledOnce();
  expect(lower.onCloseSheet).not.toHaveBeenCalled();
  await waitFor(() => expect(screen.queryByText('restart')).toBeNull());
  expect(screen.getByText('language')).toBeTruthy();
});

it('a sheet takes the place of one with its id, and goes when it is hidden', async () => {
  const first = await show('account', 'No account');
  await show('account', 'Account pending');
  expect(screen.queryByText('No account')).toBeNull();
  // An id that is not shown leaves the open sheet alone.
  act(() => actionSheetHost.hide('another'));
  expect(screen.getByText('Account pending')).toBeTruthy();
  act(() => actionSheetHost.hide('account'));
  await waitFor(() => expect(screen.queryByText('Account pending')).toBeNull());
  // Neither being replaced nor being hidden by code counts as a dismissal.
  expect(first.onCloseSheet).not.toHaveBeenCalled();
});

it('a sheet that cannot be drawn counts as dismissed, takes no other along, and can be shown again', async () => {
  // React logs the error of the broken sheet even though a boundary catches it.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await show('language');
  const onCloseSheet = vi.fn();
  // Without options, `HostedActionSheet` throws at `options.map`; the boundary around that one
  // sheet then calls `dismiss`.
  act(() =>
    actionSheetHost.show({ id: 'broken', title: 'broken', options: undefined as never, onCloseSheet }),
  );
  expect(onCloseSheet).toHaveBeenCalledOnce();
  // This throws if the text is gone, so it is a check in itself.
  screen.getByText('language');
  // The same id with proper options must appear, which shows that the failure does not stick to
  // the id.
  await show('broken');
});
