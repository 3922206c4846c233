import { observable } from 'mobx';
import { observedNow } from '#/state/secondClock';

/**
 * How many milliseconds the connector's clock is ahead of the device's, as far as is known. `ConnectorClock` finds it
 * out. A change of account keeps it.
 */
export const connectorLead = observable.box(0);

/** Whether a new price has shown, since the start, that the lead is right. */
export const connectorTime = { isConfirmed: false };

/** The present time by the connector: for market hours, expiries and whatever else it decides. Observed every second. */
export const connectorNow = (): number => observedNow() + connectorLead.get();
