import { SymbolRowSkeletonView } from './SymbolRowSkeletonView';

type SymbolRowSkeletonsViewProps = { count: number; isCompact?: boolean; testID: string };

/** Stands for so many rows of a list that loads. */
export const SymbolRowSkeletonsView = ({ count, isCompact, testID }: SymbolRowSkeletonsViewProps) =>
  Array.from({ length: count }, (_, index) => (
    <SymbolRowSkeletonView
      // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same
      key={index}
      isCompact={isCompact}
      testID={`${testID}.${index}`}
    />
  ));
