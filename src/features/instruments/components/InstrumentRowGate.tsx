import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { type Derived, resolveDerived } from '#/state/Derived';
import type { InstrumentRowParameters } from '../view-models/InstrumentRowViewModel';
import { InstrumentRowComponent } from './InstrumentRowComponent';

type InstrumentRowGateProps = PropsWithChildren<InstrumentRowParameters & { isLoading?: Derived<boolean> }>;

/** Lets a row take taps, unless it is told to wait. */
export const InstrumentRowGate = observer(({ isLoading = false, ...row }: InstrumentRowGateProps) => (
  // Only switched off: to take the pressable away would build every row anew just as the list begins to move.
  <InstrumentRowComponent {...row} disabled={resolveDerived(isLoading)} />
));
