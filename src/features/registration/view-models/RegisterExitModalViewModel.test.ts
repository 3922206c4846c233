/*
 * Runs the exit modal through every language with stub stores that record each call together with
 * the modal's visibility at that moment.
 */
import { expect, it } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { RegisterExitModalViewModel } from './RegisterExitModalViewModel';

it('leads a guest one step back and a user into the app, or to a mail to the address alone, and closes before', () => {
  // Two expectations for each language make 32 with 16 languages, so the number has to change with
  // localeMap.
  expect.assertions(32);
  for (const strings of Object.values(localeMap)) {
    const steps: unknown[] = [];
    const status = { isPending: false, finishTriage: () => steps.push('app') };
    const exit = new RegisterExitModalViewModel({
      appNavigationStore: {
        navigateBack: () => steps.push(['back', exit.visible]),
        onEmailPress: (address) => steps.push([address, exit.visible]),
      },
      localeStore: { strings: strings! },
      registrationStatusStore: status,
    });
    // The handlers are called detached from the object, so they must be bound.
    for (const press of [exit.onConfirm, exit.onContactSupport]) {
      exit.onOpen();
      press();
    }
    expect(steps).toEqual([
      ['back', false],
      [expect.stringMatching(/^support@[\w.]+\w$/), false],
    ]);
    status.isPending = true;
    exit.onConfirm();
    expect(steps.slice(2)).toEqual(['app']);
  }
});
