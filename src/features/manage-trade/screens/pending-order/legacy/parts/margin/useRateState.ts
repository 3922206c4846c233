import { computed } from 'mobx';
import { useEffect, useMemo, useState } from 'react';
import type { ManagePendingOrderViewModel } from '../../../../../view-models/order/ManagePendingOrderViewModel';

/** How long the first rate may be on its way before the user is told that it is missing. */
const GRACE_MS = 2500;

/**
 * Whether amounts can be converted to the account's currency. Call it in an observer, which then does not draw again
 * with each new rate.
 */
export const useRateState = (model: ManagePendingOrderViewModel): 'known' | 'awaited' | 'missing' => {
  const hasRate = useMemo(() => computed(() => !!model.conversionRate), [model]);
  const [hasWaited, setHasWaited] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setHasWaited(true), GRACE_MS);
    return () => clearTimeout(timer);
  }, []);
  if (hasRate.get()) return 'known';
  return hasWaited ? 'missing' : 'awaited';
};
