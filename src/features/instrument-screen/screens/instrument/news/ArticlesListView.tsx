/*
 * Shows the news of an instrument as the view model's contentState directs. An error and an empty
 * result each replace the whole card, while in the other states the card is drawn with its heading
 * and whatever articles there are. Presses on an article or on the reload button go straight back
 * to the view model.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { View } from 'react-native';
import { NewsCard } from '#/features/news/components/NewsCard';
import { NewsLoadingView } from '#/features/news/components/NewsLoadingView';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { ListRetrievingErrorsIllustration } from '#/legacy-ui/illustrations/ListRetrievingErrorsIllustration';
import { NoResultIllustration } from '#/legacy-ui/illustrations/NoResultIllustration';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { NewsTabScreenViewModel } from '../../../view-models/NewsTabScreenViewModel';
import { newsTabTestIds as testIds } from './newsTabTestIds';

type ViewModelProps = { viewModel: NewsTabScreenViewModel };

const ErrorView = ({ viewModel: { onErrorView, onReload } }: ViewModelProps) => {
  const { button, reloadNews } = useStrings().instrumentScreen.news.errors;
  // Reports the error after the view has mounted, and again only if the handler itself changes.
  // The handler is the effect, so React would take a function returned by it for the clean-up. It
  // is also called apart from its view model, so it must not depend on how it is called for its
  // "this".
  useEffect(onErrorView, [onErrorView]);
  return (
    <BaseActionIconView
      testID={testIds.error}
      Icon={<ListRetrievingErrorsIllustration width={64} />}
      title={reloadNews}
      buttonTitle={button}
      onPress={onReload}
    />
  );
};

/** The articles, their outlines until they are there, or why there are none. */
export const ArticlesListView = observer(({ viewModel }: ViewModelProps) => {
  const styles = useStyles();
  const { empty, title } = useStrings().instrumentScreen.infoSheet.articlesList;
  const { articles, contentState, onCardPress, symbolName } = viewModel;
  // A component of its own, so that its effect is tied to the error being on screen. If a reload
  // passes through another state and fails again, the view mounts anew and the error is reported
  // once more.
  if (contentState === 'error') return <ErrorView viewModel={viewModel} />;
  if (contentState === 'empty') {
    return (
      <BaseActionIconView testID={testIds.empty} Icon={<NoResultIllustration width={80} />} title={empty} />
    );
  }
  // Loading does not exclude articles: any that are already there stay listed below the outlines.
  return (
    <View testID={testIds.list} style={styles.card}>
      <TextView accessibilityRole="header" preset="Label/MD" style={styles.title}>
        {title(symbolName)}
      </TextView>
      {contentState === 'loading' && <NewsLoadingView style={styles.loading} />}
      <View style={styles.articles}>
        {articles.map((article) => (
          <NewsCard
            key={article.id}
            publishedAt={article.publishedAt}
            title={article.title}
            imageUri={article.image}
            onPress={() => onCardPress(article)}
          />
        ))}
      </View>
    </View>
  );
});

/**
 * The card clips its content, which keeps the articles within the rounded corners and hides what
 * the negative margin pushes past the inner edge.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  card: {
    overflow: 'hidden',
    paddingHorizontal: spacing[16],
    borderRadius: radius.md,
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
  },
  title: { paddingTop: spacing[16] },
  loading: { paddingVertical: spacing[16] },
  // The line under the last one falls on the card's own.
  articles: { marginBottom: -stroke.xs },
}));
