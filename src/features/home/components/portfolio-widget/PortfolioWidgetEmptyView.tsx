/*
 * Draws a picture, a message and a link for a portfolio with nothing to list, and leaves what the
 * link does to its caller.
 */
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { WidgetEmptyView } from '../widget/WidgetEmptyView';
import { portfolioWidgetTestIds } from './portfolioWidgetTestIds';

/**
 * Looked up once when the module loads, unlike the texts, which come from a hook on each render.
 */
const { NoPortfolio } = illustrationRegistry;
const testIds = portfolioWidgetTestIds.empty;

/** An account without any trades, and the way to the markets. */
export const PortfolioWidgetEmptyView = ({ onExplorePress }: { onExplorePress: () => void }) => {
  const { explore, message } = useStrings().homeScreen.portfolioWidget.empty;
  return (
    <WidgetEmptyView
      testID={testIds.container}
      messageTestID={testIds.message}
      picture={<NoPortfolio width={64} height={64} />}
      message={message}
      link={{ text: explore, onPress: onExplorePress, testID: testIds.exploreButton }}
    />
  );
};
