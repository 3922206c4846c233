import { holds, type ListOptions } from '#/features/accounts/logic/accountFormRules';
import { ZELVARIN_PLATFORM_TYPE_ID } from './toAccountRequest';

const LEVERAGE = 'leverage';

/**
 * What the first account can be like. Of the restrictions of a question only the first that holds counts. Nobody is
 * asked for the leverage, so that heeds only those which name the platform of this app.
 */
export const listFirstAccountOptions: ListOptions = (
  { id, options, dynamicOptions, multiDynamicOptions },
  values,
) => {
  const known = { ...values, platformType: ZELVARIN_PLATFORM_TYPE_ID };
  const restriction = [...dynamicOptions, ...multiDynamicOptions].find(
    ({ condition }) =>
      holds(condition, known) &&
      (id !== LEVERAGE || condition.some(([fieldId]) => fieldId === 'platformType')),
  );
  return restriction
    ? Object.fromEntries(Object.entries(options).filter(([key]) => Object.hasOwn(restriction.options, key)))
    : options;
};
