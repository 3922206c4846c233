import type { FormValues, SelectQuestion } from '#/features/accounts/logic/accountForm';
import { holds } from '#/features/accounts/logic/accountFormRules';
import { ScaActionError } from '#/network/client-area/ScaActionError';
import { HttpError } from '#/network/http/HttpError';
import { readFieldErrors } from './readFieldErrors';
import { ZELVARIN_PLATFORM_TYPE_ID } from './toAccountRequest';

const NAME = /leverage/i;

/** Whether it is for the leverage that the client area opens no account. */
export const refusesLeverage = (error: unknown): boolean => {
  if (error instanceof ScaActionError) {
    const reasons = error.errors.map(({ title, translation_key }) => `${translation_key} ${title}`);
    return error.status < 500 && reasons.some((reason) => NAME.test(reason));
  }
  return error instanceof HttpError && Object.keys(readFieldErrors(error.body)).some((id) => NAME.test(id));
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
