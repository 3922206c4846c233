/*
 * Lays out one article as a scrolling page, from its title down to similar news. The article comes
 * with the params of the route, so title, author and date can stand there at once, while a view
 * model built from the same params fetches the text and the similar articles. The presence of
 * symbolName splits the layout in two. Without it the page has instrument cards and topics; with
 * it they give way to a trading block below the scroll view.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { ScrollView, View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { ArticleTextView } from '#/features/news/components/ArticleTextView';
import { getLocalDateTime } from '#/features/news/logic/newsDates';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import type { RouteParams } from '#/navigation/routeParams';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { KeyboardAvoider } from '#/platform/keyboard/KeyboardAvoider';
import { isPictureAddress } from '#/platform/pictures/isPictureAddress';
import { Picture } from '#/platform/pictures/Picture';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ARTICLE_SCREEN, NewsArticleViewModel } from '../../view-models/NewsArticleViewModel';
import { ArticleHtml } from './ArticleHtml';
import { articleTestIds as testIds } from './articleTestIds';
import { NewsArticleQuickTradeComponent } from './NewsArticleQuickTradeComponent';
import { NewsArticleSymbols } from './NewsArticleSymbols';
import { SimilarNewsList } from './SimilarNewsList';

const BACK_ICON = { strokeWidth: 1.5 };

/** One article of the news. Opened from an instrument, it lets the user trade that one while reading. */
export const NewsArticle = observer(() => {
  const styles = useStyles();
  const { params } = useRoute<RouteProp<RouteParams, 'NewsArticle'>>();
  // This mlInstanceId goes on unchanged to the instrument cards and the trading block. Similar
  // articles are opened with another one, taken from the reply that listed them.
  const { article, mlInstanceId, symbolName } = params;
  const stores = useStores();
  // The model belongs to this pair of stores and params, and a change of either calls for a new
  // one that has yet to load its text. ArticleHtml keeps what it has already shown in its own
  // state to bridge that gap.
  const model = useViewModel(() => new NewsArticleViewModel(stores, params), [stores, params]);
  const { localeStore } = stores;
  const { disclaimer, topicsTitle } = localeStore.strings.discoverScreen.news.articleModal;
  // trackArticleViewed is handed over apart from its model. That works because it is an arrow
  // function in a field and keeps its own this.
  useScreenViewTracking({
    screenId: ARTICLE_SCREEN,
    opts: { is_ai_powered: false, triggerFromBackground: true },
    additionalEvent: model.trackArticleViewed,
  });
  // The trading block stands beside the ScrollView and not inside it, so it stays in place while
  // the text scrolls. The topics are guarded by a comparison with 0, because a bare length of 0
  // would be rendered as text outside a Text component. Each tag is also the key of its chip, so
  // the tags of one article have to differ from each other.
  return (
    <View testID={testIds.screen} style={styles.screen}>
      <KeyboardAvoider>
        <SubHeader testID={testIds.header} backButtonIconProps={BACK_ICON} />
        <ScrollView
          {...keyboardScrolling}
          testID={testIds.scrollView}
          style={styles.rest}
          contentContainerStyle={[styles.content, !symbolName && styles.clearOfEdge]}
        >
          <ArticleTextView testID={testIds.title} preset="Subheading/LG" accessibilityRole="header">
            {article.title}
          </ArticleTextView>
          <View style={styles.origin}>
            <TextView testID={testIds.author} preset="Body/SM" color="secondary">
              {article.author?.name}
            </TextView>
            <TextView testID={testIds.date} preset="Body/SM" color="secondary">
              {getLocalDateTime(article.publishedAt, localeStore.dateLocale)}
            </TextView>
          </View>
          {isPictureAddress(article.image) && (
            <Picture testID={testIds.image} uri={article.image} style={styles.picture} />
          )}
          {!symbolName && <NewsArticleSymbols model={model} mlInstanceId={mlInstanceId} />}
          <ArticleHtml model={model} />
          {!symbolName && article.tags.length > 0 && (
            <View style={styles.topics}>
              <TextView
                testID={testIds.topicsTitle}
                preset="Label/SM"
                color="secondary"
                accessibilityRole="header"
              >
                {topicsTitle}
              </TextView>
              <View style={styles.chips}>
                {article.tags.map((tag, index) => (
                  <View key={tag} testID={`${testIds.topics}.${index}`} style={styles.chip}>
                    <TextView preset="Label/SM">{tag}</TextView>
                  </View>
                ))}
              </View>
            </View>
          )}
          <TextView
            testID={testIds.disclaimerPressable}
            accessibilityRole="link"
            color="secondary"
            underline
            onPress={model.onDisclaimerPress}
          >
            {disclaimer.pressableTitle}
          </TextView>
          <SimilarNewsList model={model} />
        </ScrollView>
        {symbolName && (
          <NewsArticleQuickTradeComponent
            symbolName={symbolName}
            journey="Instrument screen - News"
            mlInstanceId={mlInstanceId}
          />
        )}
      </KeyboardAvoider>
    </View>
  );
});

/**
 * The screen pays for the top inset. The bottom inset falls to the scrolled content only when no
 * trading block follows it: with spacing[16] at 16 and an inset of 34, clearOfEdge leaves 50. Its
 * paddingBottom outranks the general padding, and the other three sides keep theirs. The height of
 * the picture follows from its width, so its place is settled before it loads: 325 wide gives 325
 * / 1.3 = 250 high.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
  rest: { flex: 1 },
  content: { gap: spacing[16], padding: spacing[16] },
  clearOfEdge: { paddingBottom: spacing[16] + safePaddings.paddingBottom },
  // Large texts stand below each other.
  origin: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: spacing[16] },
  picture: {
    aspectRatio: 1.3,
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
  topics: { gap: spacing[12] },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing[8] },
  chip: {
    paddingVertical: spacing[8],
    paddingHorizontal: spacing[12],
    borderRadius: radius.pill,
    backgroundColor: colors.surface.secondary,
  },
}));
