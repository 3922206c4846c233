/*
 * Checks the finished texts of the registry: a sample against literal values, then the whole tree
 * for repeated ids.
 */
import { expect, it } from 'vitest';
import { testIds } from './testIds';

it('names each control after its place in the registry, with the exceptions that automation knows', () => {
  const { chart, tradingSettingsScreen, errorBoundary } = testIds;
  // Three of these are not their key path: `createNewOrder` has no prefix, `biometrics` becomes
  // `biometricsSettings` and `content1` becomes `content`.
  expect([
    errorBoundary.relaunchButton,
    chart.view,
    chart.settings.types.candle,
    chart.quickOrderOptions.item.icon,
    chart.quickOrderOptions.createNewOrder,
    tradingSettingsScreen.disclaimerConfirmation.modal.enabled,
    tradingSettingsScreen.options.biometrics,
    tradingSettingsScreen.disclaimer.content1,
  ]).toEqual([
    'errorBoundary.relaunchButton',
    'chart.view',
    'chart.settings.types.candle',
    'chart.quickOrderOptions.item.icon',
    'createNewOrder',
    'tradingSettingsScreen.disclaimerConfirmation.modal.enabled',
    'tradingSettingsScreen.options.biometricsSettings',
    'tradingSettingsScreen.disclaimer.content',
  ]);
});

it('gives every control an id of its own', () => {
  const listTexts = (tree: object): string[] =>
    Object.values(tree).flatMap((value) => (typeof value === 'string' ? value : listTexts(value)));
  const texts = listTexts(testIds);
  // `indexOf` finds the first place of a text, so only repeats are left: a, b, a gives a. A
  // failure thus names the ids concerned.
  expect(texts.filter((text, index) => texts.indexOf(text) !== index)).toEqual([]);
});
