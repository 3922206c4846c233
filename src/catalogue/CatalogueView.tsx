/*
 * Draws the catalogue's screen: a bar on top and, below it, either one sample page or the two
 * lists of page names. Which of them appears follows from looking the page name up in the two page
 * tables. The view keeps no page of its own. A press hands a name to onOpen, and nothing changes
 * here until the owner passes a new page back in.
 */
import { type ComponentType, type ReactNode, Suspense } from 'react';
import { ScrollView, View } from 'react-native';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { KIT_PAGES, LEGACY_PAGES } from './pages';

type CatalogueViewProps = {
  /** The page in front. Any other name shows the list of them. */
  page: string;
  /**
   * Gets a page's key when its button is pressed, or a name without a page when "All" is pressed.
   */
  onOpen: (page: string) => void;
  /** Beside the title. */
  controls?: ReactNode;
};

type PageListProps = {
  title: string;
  /**
   * The key of an entry serves as the button's text, its testID and the name given to onOpen, so
   * renaming a key changes all three.
   */
  pages: Record<string, ComponentType>;
  onOpen: CatalogueViewProps['onOpen'];
};

const PageList = ({ title, pages, onOpen }: PageListProps) => (
  <>
    <TextView preset="Heading/MD" accessibilityRole="header">
      {title}
    </TextView>
    {Object.keys(pages).map((name) => (
      <ButtonView
        key={name}
        testID={`catalogue.page.${name}`}
        variant="tonal"
        text={name}
        onPress={() => onOpen(name)}
      />
    ))}
  </>
);

/** Every component of both kits in all its states. */
export const CatalogueView = ({ page, onOpen, controls }: CatalogueViewProps) => {
  const styles = useStyles();
  // The newer kit is looked up first, so it would win if both tables had the same name. The result
  // also decides whether the "All" button shows and what the title says. The pages are lazy
  // components, which is why they are drawn inside Suspense.
  const Content = KIT_PAGES[page] ?? LEGACY_PAGES[page];
  return (
    <View style={styles.screen}>
      <View style={styles.bar}>
        {Content && (
          <ButtonView
            size="s"
            variant="outline"
            testID="catalogue.all"
            text="All"
            onPress={() => onOpen('')}
          />
        )}
        <TextView preset="Heading/MD" numberOfLines={1} style={styles.title}>
          {Content ? page : 'Catalogue'}
        </TextView>
        {controls}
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
            <PageList title="Kit" pages={KIT_PAGES} onOpen={onOpen} />
            <PageList title="Older kit" pages={LEGACY_PAGES} onOpen={onOpen} />
          </View>
        )}
      </ScrollView>
    </View>
  );
};

/**
 * The title takes the free width of the bar, which pushes the controls to its far end.
 */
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
