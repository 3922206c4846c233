/*
 * Shows the articles about one instrument in a scroll view. The view model feeds the list and also
 * gives the callbacks that the hooks run when the screen comes into view or gains focus.
 */
import { useFocusEffect } from '@react-navigation/native';
import { ScrollView } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { useOnView } from '#/features/instruments/hooks/useOnView';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { NEWS_TAB, type NewsTabScreenViewModel } from '../../../view-models/NewsTabScreenViewModel';
import { ArticlesListView } from './ArticlesListView';
import { newsTabTestIds as testIds } from './newsTabTestIds';

/** What is written about the instrument. */
export const NewsTabScreen = ({ viewModel }: { viewModel: NewsTabScreenViewModel }) => {
  const styles = useStyles();
  useScreenViewTracking({ screenId: NEWS_TAB, tabName: 'News', opts: { triggerFromBackground: true } });
  useOnView(viewModel.onFocused);
  // React Navigation runs the effect again when the function's identity changes while the screen
  // has focus, so retryOldNews has to stay the same function between renders.
  useFocusEffect(viewModel.retryOldNews);
  return (
    <ScrollView {...keyboardScrolling} testID={testIds.container} contentContainerStyle={styles.content}>
      <ArticlesListView viewModel={viewModel} />
    </ScrollView>
  );
};

/**
 * The bottom takes the larger of the two values, not their sum: a spacing of 16 and an inset of 34
 * give 34.
 */
const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  content: { padding: spacing[16], paddingBottom: Math.max(spacing[16], safePaddings.paddingBottom) },
}));
