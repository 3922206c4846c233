/*
 * Mounts the article text once and hands it a series of models, checking that text already on the
 * screen gives way only to newer text.
 */
import { cleanup, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { ArticleHtml } from './ArticleHtml';

vi.mock('#/platform/animation/Pulsing', () => ({ Pulsing: () => null }));

const foregroundStore = { localeStore: new LocaleStore() };
registerRootStoreFactory(() => ({ foregroundStore }) as never);
afterEach(cleanup);

/**
 * The spread makes a new model object for each call, so whatever outlasts a rerender has to come
 * from the state of the component.
 */
const show = (model: { html?: string; hasTextError?: boolean }) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <ArticleHtml model={{ ...model } as never} />
  </SafeAreaInsetsContext>
);

it('leaves the text to the reader while another account reads it again, even in vain', () => {
  const { container, rerender } = render(show({}));
  expect(screen.getByRole('progressbar')).toBeTruthy();
  // The order matters: the second and third models bring no text and still have to show "One",
  // without the loading or error view.
  for (const [model, text] of [
    [{ html: '<p>One</p>' }, 'One'],
    [{}, 'One'],
    [{ hasTextError: true }, 'One'],
    [{ html: '<p>Two</p>' }, 'Two'],
  ] as const) {
    rerender(show(model));
    expect(container.textContent).toBe(text);
  }
});
