/*
 * Ties a one-tap trading modal model to `onSuccess`, its only dependency, so callers should keep
 * that callback stable.
 */
import { useViewModel } from '#/state/useViewModel';
import { OneTapTradingModalViewModel } from '../view-models/OneTapTradingModalViewModel';

export const useOneTapTradingModalViewModel = ({ onSuccess }: { onSuccess: () => void }) =>
  useViewModel(() => new OneTapTradingModalViewModel({ onSuccess }), [onSuccess]);
