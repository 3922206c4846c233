/*
 * Draws a centred column of picture, message and button for a tab that has nothing to list. The
 * caller decides the message and what a press does; the button's label alone is looked up here, in
 * the locale store.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { listStateTestIds } from './listStateTestIds';

const { NoWatchlists } = illustrationRegistry;
const testIds = listStateTestIds.emptyTabContent;

/**
 * The message is drawn as it is given, so it has to be finished text. onExplorePress is called
 * without arguments, whatever the button passes to its own handler.
 */
type PortfolioWidgetEmptyTabContentViewProps = { message: string; onExplorePress: () => void };

/** A tab without positions or without orders, and the way to the markets. */
export const PortfolioWidgetEmptyTabContentView = observer(
  ({ message, onExplorePress }: PortfolioWidgetEmptyTabContentViewProps) => (
    <View testID={testIds.container} style={styles.column}>
      <NoWatchlists width={64} height={64} />
      <TextView preset="Body/XS" color="secondary" align="center" testID={testIds.message}>
        {message}
      </TextView>
      <ButtonView
        text={useStores().localeStore.strings.homeScreen.portfolioWidget.empty.explore}
        size="s"
        onPress={() => onExplorePress()}
        testID={testIds.exploreButton}
      />
    </View>
  ),
);

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: spacing[12], paddingVertical: spacing[24] },
});
