/*
 * Shows a picture above a title in place of an empty list of accounts; the caller gives the title,
 * while picture and spacing are fixed here.
 */
import { EmptyView } from '#/legacy-ui/components/screens/EmptyView';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';

const PICTURE_SIZE = { width: 80, height: 80 };
const frame = { gap: 12, paddingVertical: 48 };

export const TradingAccountListEmptyView = ({ testID, title }: { testID: string; title: string }) => (
  <EmptyView
    testID={testID}
    Image={illustrationRegistry.PortfolioNotLoggedInErrorLight}
    imageStyle={PICTURE_SIZE}
    title={title}
    containerStyle={frame}
  />
);
