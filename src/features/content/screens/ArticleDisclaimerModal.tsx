/*
 * Shows three paragraphs of translated text below a header whose close button goes back in the
 * navigation. The texts come from the locale store, and the screen keeps no state of its own.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, View } from 'react-native';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { useStores } from '#/root/useStores';
import { buildTestIds } from '#/test-ids/buildTestIds';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * The order here is the order on the screen. Each name is a key of the translated texts and of the
 * test ids, so a new paragraph needs an entry in both.
 */
const PARAGRAPHS = ['firstParagraph', 'secondParagraph', 'source'] as const;

const testIds = buildTestIds('discoverScreen.news.articleModal.disclaimer.modal', {
  header: true,
  firstParagraph: true,
  secondParagraph: true,
  source: true,
});

/** What holds for every news article, and where the news come from. */
export const ArticleDisclaimerModal = observer(() => {
  const styles = useStyles();
  const navigation = useRootNavigation();
  const texts = useStores().localeStore.strings.discoverScreen.news.articleModal.disclaimer.modal;
  return (
    <View style={styles.screen}>
      <SubHeader
        testID={testIds.header}
        backButtonType="close"
        onBackButtonPress={() => navigation.goBack()}
        containerStyle={styles.header}
      />
      <ScrollView {...keyboardScrolling} contentContainerStyle={styles.text}>
        {PARAGRAPHS.map((name) => (
          <TextView key={name} testID={testIds[name]} preset="Body/MD" color="secondary">
            {texts[name]}
          </TextView>
        ))}
      </ScrollView>
    </View>
  );
});

/**
 * The upper safe padding belongs to the screen, which keeps the header clear of the edge. The
 * lower one belongs to the scrolled content, so that the last paragraph can be moved clear of it.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
  header: { minHeight: spacing[48], marginBottom: spacing[16] },
  text: {
    gap: spacing[24],
    paddingHorizontal: spacing[16],
    paddingBottom: spacing[16] + safePaddings.paddingBottom,
  },
}));
