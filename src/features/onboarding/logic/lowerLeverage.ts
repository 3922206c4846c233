import type { FormValues, SelectQuestion } from '#/features/accounts/logic/accountForm';
import { holds } from '#/features/accounts/logic/accountFormRules';
import { findRefusal } from './isRefusal';
import { listComplaints } from './listComplaints';
import { readFieldErrors } from './readFieldErrors';
import { ZELVARIN_PLATFORM_TYPE_ID } from './toAccountRequest';

/** Not as in "leveraged products". */
const NAME = /leverage(?!d)/i;

/** Whether it is for the leverage that the client area opens no account. */
export const refusesLeverage = (error: unknown): boolean => {
  const refusal = findRefusal(error);
  const reasons = refusal
    ? [...Object.keys(readFieldErrors(refusal.body)), ...listComplaints(refusal.body)]
    : [];
  return reasons.some((reason) => NAME.test(reason));
};

/** What is left below a refused leverage, within what the type of the account allows by itself. */
export const listLowerLeverages = (
  { options, dynamicOptions, multiDynamicOptions }: SelectQuestion,
  { refused, values }: { refused: string; values: FormValues },
): readonly string[] => {
  const known = { ...values, platformType: ZELVARIN_PLATFORM_TYPE_ID };
  const limit = [...dynamicOptions, ...multiDynamicOptions].find(
    ({ condition }) => condition.some(([id]) => id === 'accountType') && holds(condition, known),
  );
  return Object.keys(options).filter(
    (id) => Number(id) < Number(refused) && (!limit || Object.hasOwn(limit.options, id)),
  );
};
