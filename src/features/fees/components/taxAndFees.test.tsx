/*
 * Presses the links of the sheet and the accordion and compares one ordered log with what should
 * have happened. The stubs for analytics, navigation and closing all write to `steps`, so a single
 * expectation checks the calls, their arguments and their order.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren, ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { urls } from '#/features/registration/logic/urls';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { FeesAccordion } from './FeesAccordion';
import { TaxAndFeesSheet } from './TaxAndFeesSheet';

/**
 * Hoisted because `vi.mock` factories move above the imports and would otherwise reach this
 * constant before it exists. The hook hands out this same object, so a test changes the licence by
 * setting the field before it renders.
 */
const user = vi.hoisted(() => ({ isBafin: false }));
vi.mock('#/features/client-area/hooks/useLicense', () => ({ useLicense: () => user }));
vi.mock('#/platform/animation/Beating', () => ({ Beating: () => null }));
vi.mock('#/legacy-ui/components/modals/BaseModal', () => ({
  BaseModal: ({ children }: PropsWithChildren) => children,
}));
// The body is in the tree only while the accordion is open, so the absence of a link's test ID
// means folded.
vi.mock('#/legacy-ui/components/sections/BaseAccordion', () => ({
  BaseAccordion: ({ header, body, isOpen }: Record<string, ReactNode>) => (
    <>
      {header}
      {isOpen && body}
    </>
  ),
}));

const steps: unknown[][] = [];
/**
 * `note('open')` makes a function that logs `['open', ...arguments]` and returns nothing.
 */
const note =
  (name: string) =>
  (...values: unknown[]) =>
    void steps.push([name, ...values]);
registerRootStoreFactory(
  () =>
    ({
      foregroundStore: {
        analyticsStore: {
          track: (_: string, click: Record<string, string>) => note('click')(click.link_text, click.location),
        },
        appNavigationStore: { navigateToTaxAndFeesModal: note('open'), pushTaxAndFeesModal: note('push') },
      },
    }) as never,
);
// Emptied in place, since the recorders hold on to this very array.
afterEach(() => {
  cleanup();
  steps.length = 0;
});

const show = (view: ReactNode) =>
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{view}</SafeAreaInsetsContext>,
  );
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

it.each([
  [false, 'Fees', 'feesUrl', 1],
  [true, 'Fees', 'bafinFeesUrl', 2],
  [true, 'Tax', 'taxUrl', 2],
] as const)(
  'German licence %s: "%s" closes the sheet and opens %s, once',
  (isBafin, button, page, buttons) => {
    user.isBafin = isBafin;
    show(
      <TaxAndFeesSheet
        isShowing
        closeModal={note('close')}
        analyticsLocation="Here"
        webViewCloseLocation="There"
      />,
    );
    expect(screen.getByRole('heading').textContent).toBe(`P&L subject to fees${isBafin ? ' & tax' : ''}`);
    expect(screen.getAllByRole('button')).toHaveLength(buttons);
    // Two presses, yet the log below has room for one click, one close and one page.
    press(button);
    press(button);
    expect(steps).toEqual([['click', 'Fees', 'Here'], ['close'], ['open', urls[page], 'There']]);
  },
);

it('lays the page over a modal screen, and reports nothing without a location', () => {
  user.isBafin = false;
  show(<TaxAndFeesSheet isShowing closeModal={note('close')} invokedFromModal />);
  press('Fees');
  // The page is pushed rather than navigated to, and the missing close location is passed on as
  // undefined.
  expect(steps).toEqual([['close'], ['push', urls.feesUrl, undefined]]);
});

it('unfolds and folds the links, and reports both', () => {
  user.isBafin = false;
  show(<FeesAccordion testID="fees" analyticsLocation="Here" />);
  press('P&L subject to fees');
  expect(screen.queryByTestId('fees.buttons.fees')).not.toBeNull();
  // The arrow folds what the title unfolded, and each press reports the same click.
  fireEvent.click(screen.getByTestId('fees.taxTooltipArrow'));
  expect(screen.queryByTestId('fees.buttons.fees')).toBeNull();
  expect(steps).toEqual(Array(2).fill(['click', 'P&L subject to fees', 'Here']));
});
