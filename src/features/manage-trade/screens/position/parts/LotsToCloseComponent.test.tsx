/*
 * Renders the lots field with a real stepper view model and a small observable object in place of
 * the screen's model. The test then changes that object as the app would and looks at the focus
 * and the locks in the DOM.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it } from 'vitest';
import { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { LocaleStore } from '#/localisation/LocaleStore';
import { createFakeNumericFormatterStore } from '../../../../../../test/doubles/createFakeNumericFormatterStore';
import { LotsToCloseComponent } from './LotsToCloseComponent';

afterEach(cleanup);

it('takes the focus each time that the chart asks for it, and cannot be changed while the close is on its way', () => {
  const vm = new NumericStepperViewModel({
    defaultValue: 1,
    increaseBy: 1,
    decreaseBy: 1,
    localeStore: new LocaleStore(),
    numericFormatterStore: createFakeNumericFormatterStore(),
  });
  const closePositionViewModel = observable({ isFieldLocked: false });
  // Holds just the two members that the component reads, hence the cast at the render. Both levels
  // are observable, so a change in either renders the field again.
  const model = observable({ closePositionLotsInputFocusRequestId: 0, closePositionViewModel });
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <LotsToCloseComponent model={model as never} vm={vm} label="Lots" />
    </SafeAreaInsetsContext>,
  );
  const field = screen.getByRole('textbox', { name: 'Lots' });
  expect(document.activeElement).toBe(document.body);
  // Two requests in a row, with a blur between them, show that the second one moves the focus
  // again and that it was not simply left there by the first.
  for (const request of [1, 2]) {
    act(() => runInAction(() => Object.assign(model, { closePositionLotsInputFocusRequestId: request })));
    expect(document.activeElement).toBe(field);
    act(() => field.blur());
  }
  // Gives the lock of the field first and then those of its two buttons, three values in all.
  const readLocks = () => [
    field.hasAttribute('readonly'),
    ...screen.getAllByRole('button').map((button) => button.getAttribute('aria-disabled') === 'true'),
  ];
  expect(readLocks()).toEqual([false, false, false]);
  act(() => runInAction(() => Object.assign(closePositionViewModel, { isFieldLocked: true })));
  expect(readLocks()).toEqual([true, true, true]);
});
