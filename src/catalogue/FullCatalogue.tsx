/*
 * Runs the catalogue in a browser with the address as its only state. The page name comes from the
 * path, and the theme, direction and text size come from the query, all read once when the module
 * loads. A press on a page or a switch builds a new address and goes there, which loads the module
 * again with the new values.
 */
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { GestureRootView } from '#/platform/gestures/GestureRootView';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { CatalogueView } from './CatalogueView';

const ROOT = '/catalogue';

const { pathname, search } = window.location;
/**
 * Skips the root and the slash after it: "/catalogue/Buttons" is cut at 11 and gives "Buttons".
 */
const page = pathname.slice(ROOT.length + 1);
/**
 * The query is spread last, so it overrides the defaults: "?dir=rtl" keeps the light theme and
 * text "1". All values are strings, and none is checked against a list.
 */
const settings = {
  theme: 'light',
  dir: 'ltr',
  text: '1',
  ...Object.fromEntries(new URLSearchParams(search)),
};

/** Every change loads the page again: the kits read direction and text size once. */
const open = (page: string, changes: Partial<typeof settings> = {}): void => {
  // Changes win over the current settings, and what they leave out is carried along. Opening a
  // page passes no changes, so the theme, direction and text size stay.
  const query = new URLSearchParams({ ...settings, ...changes });
  window.location.assign(`${ROOT}/${page}?${query}`);
};

/**
 * Each button shows the present value, and a press asks for the other one. A value outside the
 * pair counts as the one that is not tested for: text "2" goes to "1".
 */
const Switches = () => {
  const { theme, dir, text } = settings;
  return (
    <>
      <ButtonView
        size="s"
        variant="tonal"
        text={theme}
        onPress={() => open(page, { theme: theme === 'dark' ? 'light' : 'dark' })}
      />
      <ButtonView
        size="s"
        variant="tonal"
        text={dir}
        onPress={() => open(page, { dir: dir === 'rtl' ? 'ltr' : 'rtl' })}
      />
      <ButtonView
        size="s"
        variant="tonal"
        text={`× ${text}`}
        onPress={() => open(page, { text: text === '1' ? '1.5' : '1' })}
      />
    </>
  );
};

/** The catalogue as a page of its own, in both themes and directions. */
export const FullCatalogue = () => (
  <GestureRootView>
    <SafeAreaProvider>
      <KitProvider theme={settings.theme === 'dark' ? darkTheme : lightTheme}>
        <OverlayHost>
          <CatalogueView page={page} onOpen={open} controls={<Switches />} />
        </OverlayHost>
      </KitProvider>
    </SafeAreaProvider>
  </GestureRootView>
);
