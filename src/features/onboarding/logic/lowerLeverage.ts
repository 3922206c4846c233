import type { FormValues, SelectQuestion } from '#/features/accounts/logic/accountForm';
import { holds } from '#/features/accounts/logic/accountFormRules';
import { findRefusal } from './isRefusal';
import { listComplaints } from './listComplaints';
import { readFieldErrors } from './readFieldErrors';
import { ZELVARIN_PLATFORM_TYPE_ID } from './toAccountRequest';

/** Whether the client area refuses the leverage itself, by its field or a key. A sentence may only warn of its risk. */
export const refusesLeverage = (error: unknown): boolean => {
  const body = findRefusal(error)?.body;
  const { errors } = (body ?? {}) as { errors?: object | null };
  const names = [
    ...Object.keys(errors ?? {}),
    ...Object.keys(readFieldErrors(body)),
    ...listComplaints(body),
  ];
  return names.some((name) => name.split('.').includes('leverage'));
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
