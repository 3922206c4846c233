/*
 * Draws the title, the news and their states without a frame, and only after useHasBeenInSight
 * says yes. It reads the same view model as the newer widget and sets up the same retrying, but
 * shows the states differently. An error takes the place of everything, the title included, while
 * the empty and loading views stand below the title together with whatever items there are.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ErrorListView } from '#/features/news/components/ErrorListView';
import { NewsCard } from '#/features/news/components/NewsCard';
import { NewsLoadingView } from '#/features/news/components/NewsLoadingView';
import { TooltipRoundedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { useStrings } from '#/localisation/useStrings';
import type { NewsItem } from '#/network/bff/bffReplies';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { putHeldFirst } from '../../../logic/putHeldFirst';
import { useHasBeenInSight } from '../../widget/useHasBeenInSight';
import { useWhileInSight } from '../../widget/useWhileInSight';
import { HomeNewsWidgetEmptyView } from '../HomeNewsWidgetEmptyView';
import { homeNewsTestIds as testIds } from '../homeNewsTestIds';
import { useTaggedSymbols } from '../useTaggedSymbols';

type NewsCardComponentProps = { item: NewsItem; onCardPress: (item: NewsItem) => void };

/**
 * Ties the card, which takes plain values, to the stores. The tags are read here and not in the
 * list, so a new position redraws the cards whose tags it changes and leaves the others alone.
 * Since putHeldFirst is the same function at each drawing, the hook can keep its computed value.
 */
const NewsCardComponent = observer(({ item, onCardPress }: NewsCardComponentProps) => (
  <NewsCard
    publishedAt={item.publishedAt}
    title={item.title}
    imageUri={item.image}
    taggedSymbols={useTaggedSymbols(item, putHeldFirst)}
    onPress={() => onCardPress(item)}
  />
));

const News = observer(() => {
  const { errorView, title } = useStrings().homeScreen.news;
  const { newsViewModel } = useStores().homeStore;
  const { error, isEmpty, isLoading, newsItems, onCardPress, onReload } = newsViewModel;
  // Comes before the return for an error, so the retrying is set up then too and the hook runs at
  // each drawing.
  useWhileInSight(newsViewModel.retryOldNews);
  if (error !== undefined) {
    return (
      <ErrorListView
        message={errorView.message}
        buttonText={errorView.button}
        Icon={TooltipRoundedSVG}
        onButtonPress={onReload}
      />
    );
  }
  // Nothing returns early for loading, so items that the view model still holds stay on view below
  // the placeholder.
  return (
    <>
      <TextView testID={testIds.title} preset="Subheading/SM" accessibilityRole="header">
        {title}
      </TextView>
      {isEmpty && <HomeNewsWidgetEmptyView />}
      {isLoading && <NewsLoadingView style={styles.loading} />}
      {newsItems.map((item) => (
        <NewsCardComponent key={item.id} item={item} onCardPress={onCardPress} />
      ))}
    </>
  );
});

/** The older news of the home screen, which have no card around them. */
export const HomeNewsListComponent = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={style}>{useHasBeenInSight() && <News />}</View>
);

const styles = StyleSheet.create({ loading: { marginTop: spacing[16] } });
