import { type ComponentType, Suspense } from 'react';
import { ScrollView, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { GestureRootView } from '#/platform/gestures/GestureRootView';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';

const ROOT = '/catalogue';

const { pathname, search } = window.location;
const pageName = pathname.slice(ROOT.length + 1);
const settings = {
  theme: 'light',
  dir: 'ltr',
  text: '1',
  ...Object.fromEntries(new URLSearchParams(search)),
};

/** Every change loads the page again: the kits read direction and text size once. */
const open = (page: string, changes: Partial<typeof settings> = {}): void => {
  const query = new URLSearchParams({ ...settings, ...changes });
  window.location.assign(`${ROOT}/${page}?${query}`);
};

const Switches = () => {
  const { theme, dir, text } = settings;
  return (
    <>
      <ButtonView
        size="s"
        variant="tonal"
        text={theme}
        onPress={() => open(pageName, { theme: theme === 'dark' ? 'light' : 'dark' })}
      />
      <ButtonView
        size="s"
        variant="tonal"
        text={dir}
        onPress={() => open(pageName, { dir: dir === 'rtl' ? 'ltr' : 'rtl' })}
      />
      <ButtonView
        size="s"
        variant="tonal"
        text={`× ${text}`}
        onPress={() => open(pageName, { text: text === '1' ? '1.5' : '1' })}
      />
    </>
  );
};

type Pages = Record<string, ComponentType>;

const PageList = ({ title, pages }: { title: string; pages: Pages }) => (
  <>
    <TextView preset="Heading/MD" accessibilityRole="header">
      {title}
    </TextView>
    {Object.keys(pages).map((name) => (
      <ButtonView key={name} variant="tonal" text={name} onPress={() => open(name)} />
    ))}
  </>
);

type CatalogueProps = { kitPages: Pages; legacyPages: Pages };

const Page = ({ kitPages, legacyPages }: CatalogueProps) => {
  const styles = useStyles();
  const Content = kitPages[pageName] ?? legacyPages[pageName];
  return (
    <View style={styles.screen}>
      <View style={styles.bar}>
        {Content && <ButtonView size="s" variant="outline" text="All" onPress={() => open('')} />}
        <TextView preset="Heading/MD" numberOfLines={1} style={styles.title}>
          {Content ? pageName : 'Catalogue'}
        </TextView>
        <Switches />
      </View>
      <ScrollView
        {...keyboardScrolling}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        {Content ? (
          <Suspense fallback={<SpinnerView />}>
            <Content />
          </Suspense>
        ) : (
          <View style={styles.list}>
            <PageList title="Kit" pages={kitPages} />
            <PageList title="Older kit" pages={legacyPages} />
          </View>
        )}
      </ScrollView>
    </View>
  );
};

/** Every component of both kits in all its states. */
export const Catalogue = (props: CatalogueProps) => (
  <GestureRootView>
    <SafeAreaProvider>
      <KitProvider theme={settings.theme === 'dark' ? darkTheme : lightTheme}>
        <OverlayHost>
          <Page {...props} />
        </OverlayHost>
      </KitProvider>
    </SafeAreaProvider>
  </GestureRootView>
);

const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    padding: spacing[12],
    borderBottomWidth: stroke.xs,
    borderColor: colors.stroke.primary,
  },
  title: { flex: 1 },
  content: { padding: spacing[16] },
  list: { gap: spacing[8] },
}));
