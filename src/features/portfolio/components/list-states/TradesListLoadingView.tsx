import { View } from 'react-native';
import { useKit } from '#/ui-kit/KitProvider';
import { listStateTestIds } from './listStateTestIds';
import { PositionRowSkeletonView } from './PositionRowSkeletonView';

/** Screen readers are told that it loads: to them the skeletons alone would be a list without trades. */
export const TradesListLoadingView = ({ skeletonCount }: { skeletonCount: number }) => (
  <View
    testID={listStateTestIds.loadingView}
    accessible
    accessibilityRole="progressbar"
    accessibilityLabel={useKit().texts.loading}
  >
    {Array.from({ length: skeletonCount }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the rows are all alike
      <PositionRowSkeletonView key={index} />
    ))}
  </View>
);
