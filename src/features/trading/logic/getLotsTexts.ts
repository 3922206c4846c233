import type { StringTable } from '#/localisation/logic/messageTypes';

/** What the field for a size is called, and what it says while it is empty. */
export const getLotsTexts = (
  { orderEntryScreen, tradingScreen }: StringTable,
  { isSpreadBetAccount }: { isSpreadBetAccount: boolean },
): { label: string; placeholder: string } => {
  const { placeholder, title } = tradingScreen.orderEntry.units;
  return isSpreadBetAccount
    ? { label: title.stakes, placeholder: placeholder.stakes }
    : orderEntryScreen.lots;
};
