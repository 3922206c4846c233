/*
 * Opens the details modal that fits a history record: isHistoryPosition picks the position modal,
 * anything else goes to the order modal, with the same params either way.
 */
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { type HistoryRecord, isHistoryPosition } from '../../logic/HistoryRecord';

export const openOlderDetail = (
  { navigateToModal }: Pick<AppNavigationStore, 'navigateToModal'>,
  item: HistoryRecord,
  accountId: string,
): void => {
  if (isHistoryPosition(item))
    navigateToModal({ screen: 'HistoryPositionDetailsModal', params: { item, accountId } });
  else navigateToModal({ screen: 'HistoryOrderDetailsModal', params: { item, accountId } });
};
