/*
 * Checks the life of a sheet from outside: how it opens, the ways it goes, and which of its
 * owner's callbacks run in which order. The sheet library is mocked by a component that moves the
 * shared index with timers, 0 for up and -1 for down. `openSheet` plays the owner and notes
 * 'close' and 'dismiss' in `calls`, which is emptied before each test. Tests reach into the mock
 * through `finger` and `library`.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { type PropsWithChildren, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { isScreenCovered } from '#/platform/modals/backHandlers';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { BottomSheetView, type BottomSheetViewProps } from './BottomSheetView';
// It loads with its first use, on a cold and busy machine for longer than a hook may take.
import './SheetView';

/**
 * How long the mocked sheet takes to go down. Half of it catches a sheet on its way out; three
 * times it outlasts an exit.
 */
const EXIT_MS = 30;

/**
 * `vi.mock` is lifted above the imports, and these two objects with it, so they exist whenever its
 * factory runs. Each render of a mocked sheet stores its own close here, so the last one rendered
 * is the one swiped.
 */
const finger = vi.hoisted(() => ({ swipeDown: () => {} }));
/**
 * Collects the distinct values over all renders: a single entry means that the option never
 * changed.
 */
const library = vi.hoisted(() => ({ entrances: new Set<boolean | undefined>() }));

type LibrarySheetProps = PropsWithChildren<{
  ref: Ref<object>;
  animatedIndex: SharedValue<number>;
  animateOnMount?: boolean;
  onClose: () => void;
}>;

// The library's sheet moves only where there is a layout.
vi.mock('@gorhom/bottom-sheet', () => ({
  default: ({ ref, animatedIndex, animateOnMount, onClose, children }: LibrarySheetProps) => {
    library.entrances.add(animateOnMount);
    const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
    // Cancels an exit that is still under way, but not an onClose already queued by one that has
    // ended.
    const rise = () => {
      clearTimeout(leaving.current);
      animatedIndex.set(0);
    };
    const close = () => {
      // A second close starts the exit over, so that two of them never run side by side.
      clearTimeout(leaving.current);
      leaving.current = setTimeout(() => {
        animatedIndex.set(-1);
        // The word of it comes later than the last frame.
        setTimeout(onClose);
      }, EXIT_MS);
    };
    // Offers just what ModalSheet calls on its ref. The index passed to `snapToIndex` is ignored,
    // as `rise` goes to 0.
    useImperativeHandle(ref, () => ({ snapToIndex: rise, close }));
    useEffect(() => animatedIndex.set(0), [animatedIndex]);
    finger.swipeDown = close;
    return children;
  },
}));
vi.mock('./SheetContentView', () => ({ SheetContentView: ({ children }: PropsWithChildren) => children }));

const insets = { top: 0, bottom: 0, left: 0, right: 0 };
/**
 * With metrics to start from, the provider draws its children in the first render.
 */
const initialMetrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets };

const App = ({ children }: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={initialMetrics}>
    <KitProvider theme={lightTheme} reportFailure={() => {}}>
      <OverlayHost>{children}</OverlayHost>
    </KitProvider>
  </SafeAreaProvider>
);

let calls: string[] = [];

/** A sheet whose owner closes it when asked to, as owners do. */
const openSheet = async (props: Partial<BottomSheetViewProps> = {}) => {
  // Spreads `props` anew on each call, so a test can change its object and redraw. They come last
  // and replace the defaults, the noting callbacks included.
  const draw = (visible: boolean) => (
    <BottomSheetView
      visible={visible}
      onClose={() => {
        calls.push('close');
        setVisible(false);
      }}
      onDismiss={() => calls.push('dismiss')}
      headerTitle="Filter"
      {...props}
    />
  );
  const { rerender } = render(draw(true), { wrapper: App });
  const setVisible = (visible: boolean) => rerender(draw(visible));
  // The sheet is loaded lazily and drawn from a timer, so the dialog is not there right after the
  // render.
  const dialog = await screen.findByRole('dialog');
  return { dialog, setVisible, remove: () => rerender(null) };
};

/**
 * Waiting inside `act` lets React finish the updates that timers cause meanwhile.
 */
const pause = (duration: number) => act(() => new Promise((resolve) => setTimeout(resolve, duration)));
const isGone = () => waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());

beforeEach(() => {
  calls = [];
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

const pressEscape = () => fireEvent.keyDown(document.body, { key: 'Escape' });

// Each row has a name, the calls expected in order, and the way out. An owner that closes the
// sheet itself hears only 'dismiss'; one that is unmounted hears nothing.
it.each<[string, string[], (sheet: Awaited<ReturnType<typeof openSheet>>) => void]>([
  ['the back key', ['close', 'dismiss'], pressEscape],
  [
    'two taps beside it',
    ['close', 'dismiss'],
    ({ dialog }) => {
      const backdrop = dialog.querySelector('[aria-hidden=true]')!;
      // The second click comes before the exit is over, and must not report another 'close'.
      fireEvent.click(backdrop);
      fireEvent.click(backdrop);
    },
  ],
  ['a finger', ['close', 'dismiss'], () => finger.swipeDown()],
  [
    'a finger after the clock was set back',
    ['close', 'dismiss'],
    () => {
      // ModalSheet times its opening with `performance.now`, which this leaves alone, so the swipe
      // still counts as a late one.
      const time = Date.now() - 60_000;
      vi.spyOn(Date, 'now').mockImplementation(() => time);
      finger.swipeDown();
    },
  ],
  ['its owner', ['dismiss'], ({ setVisible }) => setVisible(false)],
  ['the end of its owner', [], ({ remove }) => remove()],
])('goes by %s, and tells %j', async (_, expected, close) => {
  const sheet = await openSheet();
  // ModalSheet takes word of a closed sheet within 100 ms of its opening for old news, so the
  // swipe has to come later.
  await pause(150);
  close(sheet);
  await isGone();
  expect(calls).toEqual(expected);
});

it('tells an owner once that does both with one action', async () => {
  const onClose = vi.fn();
  // ModalSheet skips onDismiss when it is the same function as onClose, which leaves one call.
  await openSheet({ onClose, onDismiss: onClose });
  await pause(150);
  finger.swipeDown();
  await isGone();
  expect(onClose).toHaveBeenCalledOnce();
});

it('that cannot be drawn has gone, so that an owner with a screen of its own leaves that, too', async () => {
  // React logs what is thrown while rendering; this keeps the expected error out of the output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const fail = () => {
    throw new Error('no title');
  };
  const onClose = () => calls.push('close');
  const onDismiss = () => calls.push('dismiss');
  render(<BottomSheetView visible onClose={onClose} onDismiss={onDismiss} renderHeaderBelow={fail} />, {
    wrapper: App,
  });
  await waitFor(() => expect(calls).toEqual(['close', 'dismiss']));
});

it('keeps fields below it from taking the cursor before it is drawn, and stays hidden when it is closed by then', async () => {
  const sheet = (visible: boolean) => <BottomSheetView visible={visible} onClose={() => {}} />;
  const { rerender } = render(sheet(true), { wrapper: App });
  // The sheet is announced in a layout effect, so the screen is covered before anything is drawn.
  // Closing it clears the timer that would have drawn it.
  expect(isScreenCovered()).toBe(true);
  rerender(sheet(false));
  expect(isScreenCovered()).toBe(false);
  await pause(50);
  expect(screen.queryByRole('dialog')).toBeNull();
});

// After 15 ms the exit is still pending and `rise` cancels it. After 30 ms it is just ending, and
// word of it can arrive around the reopening. A 'dismiss' is allowed then, but a 'close' would
// blame the user.
it.each([EXIT_MS / 2, EXIT_MS])('comes back when it is opened again after %i ms', async (duration) => {
  const { setVisible } = await openSheet();
  setVisible(false);
  await pause(duration);
  setVisible(true);
  await pause(3 * EXIT_MS);
  expect(calls).not.toContain('close');
  expect(screen.getByRole('dialog')).toBeTruthy();
});

it('leaves by the way it came, whatever its owner says of the next time', async () => {
  library.entrances.clear();
  const props = { animateOnMount: true };
  const { setVisible } = await openSheet(props);
  // The next draw passes false, but ModalSheet keeps the first value in state, hence the single
  // `true` below.
  props.animateOnMount = false;
  setVisible(false);
  await isGone();
  expect([...library.entrances]).toEqual([true]);
});

it('keeps what was typed into it when a sheet below goes first', async () => {
  const sheets = (isLowerOpen: boolean) => (
    <>
      <BottomSheetView visible={isLowerOpen} onClose={() => {}} headerTitle="Lower" />
      <BottomSheetView visible onClose={() => {}} headerTitle="Upper">
        <input />
      </BottomSheetView>
    </>
  );
  const { rerender } = render(sheets(true), { wrapper: App });
  const input = await screen.findByRole<HTMLInputElement>('textbox');
  fireEvent.change(input, { target: { value: 'Majors' } });
  rerender(sheets(false));
  await waitFor(() => expect(screen.queryByText('Lower')).toBeNull());
  // The input is uncontrolled, so its text would be lost if the upper sheet were mounted anew when
  // the lower one leaves.
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('Majors');
});

it('draws a header for a title, but not for what stands beside it alone', async () => {
  // An explicit undefined replaces the default title of `openSheet`.
  await openSheet({ headerTitle: undefined, renderHeaderLeft: () => <input aria-label="Back" /> });
  expect(screen.queryByLabelText('Back')).toBeNull();
  cleanup();
  await openSheet({ renderHeaderLeft: () => <input aria-label="Back" /> });
  expect(screen.getByLabelText('Back')).toBeTruthy();
});

it('stays while it is locked, and can be closed afterwards', async () => {
  const props = { isLocked: true };
  const { dialog, setVisible } = await openSheet(props);
  pressEscape();
  fireEvent.click(dialog.querySelector('[aria-hidden=true]')!);
  await pause(3 * EXIT_MS);
  expect([calls, dialog.isConnected]).toEqual([[], true]);
  props.isLocked = false;
  // Redraws the open sheet, now with isLocked false.
  setVisible(true);
  pressEscape();
  await isGone();
  expect(calls).toEqual(['close', 'dismiss']);
});

it('takes no touch for a moment when it is shielded', async () => {
  const { dialog } = await openSheet({ isShielded: true });
  // Counted with the shield up; one element fewer is taken as its leaving.
  const parts = dialog.querySelectorAll('*').length;
  await waitFor(() => expect(dialog.querySelectorAll('*')).toHaveLength(parts - 1));
});
