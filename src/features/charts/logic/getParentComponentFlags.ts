/*
 * Turns the parent of a chart into flags, of which at most one is true; without a parent all are
 * false.
 */
import type { ChartParentComponent } from './ChartParentComponent';

export const getParentComponentFlags = (parent: ChartParentComponent | undefined) => ({
  isModifyOrder: parent === 'modifyOrder',
  isModifyPosition: parent === 'modifyPosition',
  isOrderEntry: parent === 'orderEntry',
  isInstrument: parent === 'instrument',
});
