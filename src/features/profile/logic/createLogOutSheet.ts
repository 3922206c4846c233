import type { ActionSheetContent } from '#/features/accounts/logic/ActionSheetContent';
import type { StringTable } from '#/localisation/logic/messageTypes';

const SHEET = 'logOutSheet';

/** The drawer's question before a log-out. It is a sheet, because browsers have no alert of the phones' kind. */
export const createLogOutSheet = (
  { title, message, options }: StringTable['hooks']['useAuth0']['logout'],
  onConfirm: () => unknown,
): ActionSheetContent => ({
  id: SHEET,
  title,
  subtitle: message,
  options: [
    { id: 1, title: options.yes, testID: `${SHEET}.yes`, buttonType: 'Destructive', onPress: onConfirm },
    { id: 2, title: options.no, testID: `${SHEET}.no`, buttonType: 'Link', onPress: () => {} },
  ],
});
