import { SymbolRowSkeletonView } from '#/features/instruments/components/SymbolRowSkeletonView';

type WatchlistSkeletonViewProps = { count: number; isCompact?: boolean; testID: string };

/** Stands for so many rows of a list that loads. */
export const WatchlistSkeletonView = ({ count, isCompact, testID }: WatchlistSkeletonViewProps) =>
  Array.from({ length: count }, (_, index) => (
    <SymbolRowSkeletonView
      // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same
      key={index}
      isCompact={isCompact}
      testID={`${testID}.skeleton.${index}`}
    />
  ));
