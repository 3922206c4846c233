/*
 * Names the place of a chart for analytics, or gives undefined without a parent.
 */
import type { ChartParentComponent } from './ChartParentComponent';

/**
 * `getChartScreenId` matches three of these texts exactly; one changed only here would fall back
 * to 'Instrument Screen' there.
 */
const locations = {
  instrument: 'Instrument Screen',
  orderEntry: 'Order Entry Screen',
  modifyOrder: 'Order Modification Modal',
  modifyPosition: 'Position Modification',
} as const;

export type ChartLocation = (typeof locations)[ChartParentComponent];

/** The `location` of a chart's analytics events. */
export const getChartLocation = (parent: ChartParentComponent | undefined): ChartLocation | undefined =>
  parent && locations[parent];
