/*
 * Checks who gets a press of the way back when screens and modal layers are shown together. Each
 * of them writes its name into one shared list when it is asked, and the tests compare that list
 * with the expected order.
 */
import { NavigationContext } from '@react-navigation/native';
import { cleanup, fireEvent, render } from '@testing-library/react';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { ModalLayer } from '#/platform/modals/ModalLayer';
import { ModalLevel } from '#/platform/modals/ModalLevel';
import { useHardwareBackHandler } from './useHardwareBackHandler';

let asked: string[] = [];
beforeEach(() => {
  asked = [];
});
afterEach(cleanup);

/**
 * Returning true ends the press there, so one press adds one name, and a second name would show
 * that the press went on.
 */
const note = (name: string) => () => {
  asked.push(name);
  return true;
};

/** The way back in a browser, which the handlers share with Android's button. */
const pressBack = () => fireEvent.keyDown(document.body, { key: 'Escape' });

const Screen = ({ name }: { name: string }) => {
  useHardwareBackHandler(note(name));
  return null;
};

/**
 * Gives the focus hook just what it reads. The listeners are never called, so the focus stays as
 * it was given.
 */
const showScreen = (name: string, isFocused = true) => (
  <NavigationContext key={name} value={{ isFocused: () => isFocused, addListener: () => () => {} } as never}>
    <Screen name={name} />
  </NavigationContext>
);

const showLayer = (name: string, level: ModalLevel) => (
  <ModalLayer key={name} isOpen label={name} level={level} onEscape={note(name)} />
);

it('a press goes to the screen in front, and to none that it covers', () => {
  render([showScreen('document'), showScreen('application', false)]);
  pressBack();
  expect(asked).toEqual(['document']);
});

it('a press goes to what lies on top, whichever came first', () => {
  const screen = showScreen('screen');
  const sheet = showLayer('sheet', ModalLevel.Sheet);
  const dialog = showLayer('dialog', ModalLevel.Dialog);
  const { rerender } = render([dialog]);
  // The keys keep what is already shown mounted, so the dialog really comes first, then the sheet,
  // then the screen. The dialog still gets the first two presses, and each layer that leaves hands
  // the next press to the one below.
  for (const shown of [[dialog, sheet], [dialog, sheet, screen], [sheet, screen], [screen]]) {
    rerender(shown);
    pressBack();
  }
  expect(asked).toEqual(['dialog', 'dialog', 'sheet', 'screen']);
});
