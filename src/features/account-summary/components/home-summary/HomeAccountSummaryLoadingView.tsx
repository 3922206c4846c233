import { Rising } from '#/platform/animation/Rising';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius } from '#/ui-kit/tokens/layout';

export const HomeAccountSummaryLoadingView = ({ testID = '' }: { testID?: string }) => (
  <Rising testID={testID}>
    <SkeletonView width="100%" height={104} style={{ borderRadius: radius.sm }} />
  </Rising>
);
