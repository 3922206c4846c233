import { useStores } from '#/root/useStores';
import type { EquityCardViewModel } from '../view-models/EquityCardViewModel';

/** The one that all screens of the account share, and with it the state of the margin level's sheet. */
export const useEquityCardViewModel = (): EquityCardViewModel =>
  useStores().portfolioScreenStore.equityCardViewModel;
