import type { InstrumentParams } from '#/navigation/routeParams';

/** An address and the quick switch give nothing but the name. */
export type InstrumentScreenParams = Pick<InstrumentParams, 'symbolId'> & Partial<InstrumentParams>;

/** The routes of the instrument's stack. The name of the inner screen chooses nothing. */
export type InstrumentStackParams = {
  InstrumentTabs: { screen?: string; params?: InstrumentScreenParams } | undefined;
};
