/*
 * Draws the frame and the title at once, and puts off the articles until useHasBeenInSight says
 * yes. Until then Articles is not mounted, so it neither reads the news view model nor starts the
 * retrying. Only Articles observes that view model, so a change in the news leaves the frame as it
 * is.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { useStores } from '#/root/useStores';
import { BannerWidgetWrapperView } from '#/ui-kit/components/banners/BannerWidgetWrapperView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { useHasBeenInSight } from '../widget/useHasBeenInSight';
import { useWhileInSight } from '../widget/useWhileInSight';
import { WidgetErrorView } from '../widget/WidgetMessageView';
import { HomeNewsWidgetEmptyView } from './HomeNewsWidgetEmptyView';
import { HomeNewsWidgetSkeletonView } from './HomeNewsWidgetSkeletonView';
import { homeNewsTestIds as testIds } from './homeNewsTestIds';
import { WidgetNewsCardComponent } from './WidgetNewsCardComponent';

/**
 * The order of the checks settles which state wins: empty before error, and error before loading.
 * An error thus takes the place of the cards even if there are still items, and of the skeleton
 * during a reload that has not cleared it.
 */
const Articles = observer(() => {
  const { newsViewModel } = useStores().homeStore;
  const { error, isEmpty, isLoading, newsItems, onCardPress, onReload } = newsViewModel;
  // Stands before the returns, since a hook has to run at each drawing. The retrying is therefore
  // set up in the empty and error states too.
  useWhileInSight(newsViewModel.retryOldNews);
  const { message, retry } = useStrings().homeScreen.newsWidget.error;
  if (isEmpty) return <HomeNewsWidgetEmptyView />;
  if (error !== undefined) {
    return (
      <WidgetErrorView testID={testIds.error} message={message} button={{ text: retry, onPress: onReload }} />
    );
  }
  if (isLoading) return <HomeNewsWidgetSkeletonView />;
  return (
    <View style={styles.cards}>
      {newsItems.map((item) => (
        <WidgetNewsCardComponent key={item.id} item={item} onCardPress={onCardPress} />
      ))}
    </View>
  );
});

/** What is written about the account's instruments. */
export const HomeNewsWidgetComponent = ({ style }: { style?: StyleProp<ViewStyle> }) => {
  const { title } = useStrings().homeScreen.news;
  return (
    <BannerWidgetWrapperView testID={testIds.container} style={style}>
      <TextView testID={testIds.title} preset="Subheading/SM" accessibilityRole="header">
        {title}
      </TextView>
      {useHasBeenInSight() && <Articles />}
    </BannerWidgetWrapperView>
  );
};

const styles = StyleSheet.create({ cards: { gap: spacing[16] } });
