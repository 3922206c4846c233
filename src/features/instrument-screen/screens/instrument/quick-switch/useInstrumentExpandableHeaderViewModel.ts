import { useEffect } from 'react';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { InstrumentExpandableHeaderViewModel } from '../../../view-models/InstrumentExpandableHeaderViewModel';

/** It outlives a switch of the instrument. The selected card is the shown one, also when a link has brought that. */
export const useInstrumentExpandableHeaderViewModel = (
  shown: ProtoOrvoSymbol | undefined,
): InstrumentExpandableHeaderViewModel => {
  const stores = useStores();
  const vm = useViewModel(() => new InstrumentExpandableHeaderViewModel(stores), [stores]);
  useEffect(() => vm.setSelectedSymbol(shown), [vm, shown]);
  return vm;
};
