import { expect, it } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { RegisterExitModalViewModel } from './RegisterExitModalViewModel';

it('leads one step back, or to a mail to the address alone, and closes before', () => {
  expect.assertions(16);
  for (const strings of Object.values(localeMap)) {
    const steps: unknown[] = [];
    const exit = new RegisterExitModalViewModel({
      appNavigationStore: {
        navigateBack: () => steps.push(['back', exit.visible]),
        onEmailPress: (address) => steps.push([address, exit.visible]),
      },
      localeStore: { strings: strings! },
    });
    for (const press of [exit.onConfirm, exit.onContactSupport]) {
      exit.onOpen();
      press();
    }
    expect(steps).toEqual([
      ['back', false],
      [expect.stringMatching(/^support@[\w.]+\w$/), false],
    ]);
  }
});
