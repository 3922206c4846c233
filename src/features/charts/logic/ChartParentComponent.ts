/** The kind of screen that a chart lies in. */
export type ChartParentComponent = 'instrument' | 'orderEntry' | 'modifyOrder' | 'modifyPosition';
