import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { View } from 'react-native';
import { HtmlRenderer } from '#/features/content/components/html/HtmlRenderer';
import { ErrorListView } from '#/features/news/components/ErrorListView';
import { TooltipRoundedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { useStrings } from '#/localisation/useStrings';
import type { NewsArticleViewModel } from '../../view-models/NewsArticleViewModel';
import { articleTestIds as testIds } from './articleTestIds';
import { HtmlLoadingView } from './HtmlLoadingView';

/** The text of the article, its outline until it has come, or the way to ask for it again. */
export const ArticleHtml = observer(({ model }: { model: NewsArticleViewModel }) => {
  const { errors, news } = useStrings().discoverScreen;
  const { hasTextError, html: latest } = model;
  // Another account comes with another model, and must not take the text away from under the reader.
  const [known, setKnown] = useState(latest);
  if (latest !== undefined && latest !== known) setKnown(latest);
  const html = latest ?? known;
  if (html !== undefined) return html ? <HtmlRenderer html={html} testID={testIds.html} /> : null;
  if (!hasTextError) return <HtmlLoadingView testID={testIds.loadingScreen} />;
  return (
    <View testID={testIds.error}>
      <ErrorListView
        message={news.articleModal.errorArticleView.message}
        buttonText={errors.button}
        Icon={TooltipRoundedSVG}
        onButtonPress={model.onRetry}
      />
    </View>
  );
});
