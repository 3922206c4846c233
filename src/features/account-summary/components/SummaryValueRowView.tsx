/*
 * Chooses what stands in a figure's place: a shimmer, a masked amount or the node its caller
 * passes in.
 */
import type { ReactNode } from 'react';
import type { ViewStyle } from 'react-native';
import { testIds } from '#/test-ids/testIds';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { MaskedAmountView, type MaskedAmountViewProps } from './MaskedAmountView';

type SummaryValueRowViewProps = {
  isLoading: boolean;
  isMasked: boolean;
  /**
   * Both sizes are required as plain numbers, because the skeleton takes them apart from the
   * style.
   */
  loaderStyle: ViewStyle & { width: number; height: number };
  maskedProps: MaskedAmountViewProps;
  valueComponent: ReactNode;
};

/** A figure that is on its way, hidden or shown. */
export const SummaryValueRowView = ({
  isLoading,
  isMasked,
  loaderStyle,
  maskedProps,
  valueComponent,
}: SummaryValueRowViewProps) => {
  // Loading is asked first, so a masked row shimmers too until its figure has come.
  if (isLoading) {
    const { width, height } = loaderStyle;
    return (
      <SkeletonView testId={testIds.skeletonShimmer} width={width} height={height} style={loaderStyle} />
    );
  }
  return isMasked ? <MaskedAmountView {...maskedProps} /> : valueComponent;
};
