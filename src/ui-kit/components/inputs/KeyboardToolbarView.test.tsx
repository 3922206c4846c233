/*
 * Checks the keyboard toolbar in a browser-like page with a faked keyboard. The tests shrink a
 * stand-alone viewport object and fire its resize event, then look at where the bar is drawn and
 * which field has the focus. The viewport is shared by the tests, so each one must leave it at
 * full height.
 */
import { PortalHost, PortalProvider } from '@gorhom/portal';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { TextInput } from '#/platform/controls/TextInput';

const insets = { top: 0, right: 0, bottom: 0, left: 0 };
/**
 * A real EventTarget, so that listeners for resize work, with the fields of a visual viewport that
 * the tests can write to.
 */
const viewport = Object.assign(new EventTarget(), { height: innerHeight, scale: 1, offsetTop: 0 });

const raiseKeyboard = (height: number) =>
  act(() => {
    // The keyboard is the part of the window that the viewport no longer covers: with an
    // innerHeight of 768 and a height of 300, the viewport keeps 468.
    viewport.height = innerHeight - height;
    viewport.dispatchEvent(new Event('resize'));
  });

let KeyboardToolbarView: typeof import('./KeyboardToolbarView').KeyboardToolbarView;
// The component is imported here and not at the top, because static imports run before any stub is
// set, and a module that reads these globals while it loads would miss them. The returned function
// runs after the last test.
beforeAll(async () => {
  vi.stubGlobal('visualViewport', viewport);
  vi.stubGlobal('matchMedia', () => ({ matches: true }));
  ({ KeyboardToolbarView } = await import('./KeyboardToolbarView'));
  return () => vi.unstubAllGlobals();
});
afterEach(() => {
  // Comes before the cleanup, while mounted components still hear the event, so the next test
  // starts without a keyboard.
  raiseKeyboard(0);
  cleanup();
});

/**
 * Three fields, the middle one read-only, and two hosts, so a test can tell the named host from
 * another one.
 */
const draw = () =>
  render(
    <SafeAreaInsetsContext value={insets}>
      <PortalProvider>
        <TextInput testID="lots" />
        <TextInput testID="fixed" readOnly />
        <TextInput testID="price" />
        <KeyboardToolbarView hostName="here" testID="bar">
          <KeyboardToolbarView.Prev accessibilityLabel="Previous" />
          <KeyboardToolbarView.Next accessibilityLabel="Next" />
          <KeyboardToolbarView.Done />
        </KeyboardToolbarView>
        <div data-testid="here">
          <PortalHost name="here" />
        </div>
        <PortalHost name="elsewhere" />
      </PortalProvider>
    </SafeAreaInsetsContext>,
  );

/**
 * Gives 'true' for a disabled button and null for an enabled one, which has no such attribute.
 */
const isDisabled = (name: string) => screen.getByRole('button', { name }).getAttribute('aria-disabled');

it('stands on the keyboard, in the host that it names, and goes with it', () => {
  draw();
  // What a tablet with real keys leaves on the screen, and a browser's rounding of the page's height.
  for (const height of [0, 0.4, 55]) {
    raiseKeyboard(height);
    expect(screen.queryByTestId('bar')).toBeNull();
  }
  raiseKeyboard(300);
  expect(screen.getByTestId('here').contains(screen.getByTestId('bar'))).toBe(true);
  // The offset from the bottom equals the height of the keyboard.
  expect(screen.getByTestId('bar').style.bottom).toBe('300px');
  raiseKeyboard(0);
  expect(screen.queryByTestId('bar')).toBeNull();
});

it('appears at once for a field that takes the focus while the keyboard is up', () => {
  // The keyboard rises before anything is mounted, so no resize event follows and the bar has to
  // find the height by itself.
  raiseKeyboard(300);
  draw();
  expect(screen.queryByTestId('bar')).not.toBeNull();
});

it('leads from field to field, and its last button closes the keyboard', () => {
  draw();
  act(() => screen.getByTestId('lots').focus());
  raiseKeyboard(300);
  expect([isDisabled('Previous'), isDisabled('Next')]).toEqual(['true', null]);

  fireEvent.click(screen.getByRole('button', { name: 'Next' }));
  // The step goes from the first field to the third and passes over the read-only one.
  expect(document.activeElement).toBe(screen.getByTestId('price'));
  expect([isDisabled('Previous'), isDisabled('Next')]).toEqual([null, 'true']);

  // A press moves the focus by itself, unless the bar prevents that.
  expect(fireEvent.mouseDown(screen.getByRole('button', { name: 'Done' }))).toBe(false);
  fireEvent.click(screen.getByRole('button', { name: 'Done' }));
  expect(document.activeElement).toBe(document.body);
});
