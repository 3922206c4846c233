import type { ComponentProps } from 'react';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';

type SkeletonListViewProps = Pick<ComponentProps<typeof SkeletonView>, 'width' | 'height' | 'style'> & {
  count: number;
  keyPrefix: string;
};

/** A run of equal placeholder bars, laid out by whatever holds them. */
export const SkeletonListView = ({ count, keyPrefix, ...bar }: SkeletonListViewProps) =>
  Array.from({ length: count }, (_, index) => `${keyPrefix}${index + 1}`).map((key) => (
    <SkeletonView key={key} {...bar} />
  ));
