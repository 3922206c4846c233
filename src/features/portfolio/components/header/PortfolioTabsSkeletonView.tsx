/*
 * A full-width placeholder for the tabs, in the height of the header's controls.
 */
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { CONTROL_HEIGHT } from './headerMeasures';

const corners = { borderRadius: 10 };

export const PortfolioTabsSkeletonView = () => (
  <SkeletonView width="100%" height={CONTROL_HEIGHT} style={corners} />
);
