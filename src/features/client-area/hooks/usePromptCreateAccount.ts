import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import { useStores } from '#/root/useStores';
import { createAccountSheet, promptCreateAccount } from '../logic/promptCreateAccount';

type SheetTexts = Parameters<typeof createAccountSheet>[0];

/** The ways to a first live account: at once, or with a question before it. */
export const usePromptCreateAccount = () => {
  const stores = useStores();
  const prompt = () => promptCreateAccount(stores);
  const showCreateAccountSheet = (texts: SheetTexts) =>
    actionSheetHost.show(createAccountSheet(texts, { onAccept: prompt, controller: actionSheetHost }));
  return { promptCreateAccount: prompt, showCreateAccountSheet };
};
