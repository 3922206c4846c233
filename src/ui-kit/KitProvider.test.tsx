/*
 * Renders a spinner inside a provider that is given a single word, and expects that word, not the
 * English default, as the label in the markup.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, it } from 'vitest';
import { SpinnerView } from './components/buttons/SpinnerView';
import { KitProvider } from './KitProvider';
import { lightTheme } from './theme/UIKitTheme';

it("says its own words in the user's language", () => {
  const page = renderToStaticMarkup(
    <KitProvider theme={lightTheme} texts={{ loading: 'Wird geladen' }}>
      <SpinnerView />
    </KitProvider>,
  );
  expect(page).toContain('aria-label="Wird geladen"');
});
