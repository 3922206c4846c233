/*
 * Lists the similar articles of the view model as cards under a heading. With no articles the
 * heading goes too, whether the request is still running, has failed or found nothing. A press
 * gives the whole article back to the model, which navigates with it.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { NewsCard } from '#/features/news/components/NewsCard';
import { newsTestIds } from '#/features/news/components/newsTestIds';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import type { NewsArticleViewModel } from '../../view-models/NewsArticleViewModel';
import { articleTestIds } from './articleTestIds';

/** Further articles, each of which opens over this one. */
export const SimilarNewsList = observer(({ model }: { model: NewsArticleViewModel }) => {
  const { similarNewsTitle } = useStrings().discoverScreen.news;
  // similarTags is keyed by the id of an article, the same id that serves as the key of its card.
  const { similarNews, similarTags } = model;
  if (similarNews.length === 0) return null;
  return (
    <View testID={newsTestIds.flatList}>
      <TextView
        testID={articleTestIds.relatedArticles.title}
        preset="Label/SM"
        color="secondary"
        accessibilityRole="header"
      >
        {similarNewsTitle}
      </TextView>
      {similarNews.map((article) => (
        <NewsCard
          key={article.id}
          publishedAt={article.publishedAt}
          title={article.title}
          imageUri={article.image}
          taggedSymbols={similarTags.get(article.id)}
          onPress={() => model.onSimilarPress(article)}
        />
      ))}
    </View>
  );
});
