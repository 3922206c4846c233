import { holds, type ListOptions } from '#/features/accounts/logic/accountFormRules';
import { ZELVARIN_PLATFORM_TYPE_ID } from './toAccountRequest';

const LEVERAGE = 'leverage';
const PLATFORM = 'platformType';

/**
 * What the first account can be like. Of the restrictions of a question only the first that holds counts. Nobody is
 * asked for the leverage, so that heeds only those which name the platform of this app, which itself heeds none.
 */
export const listFirstAccountOptions: ListOptions = (
  { id, options, dynamicOptions, multiDynamicOptions },
  values,
) => {
  if (id === PLATFORM) return options;
  const known = { ...values, [PLATFORM]: ZELVARIN_PLATFORM_TYPE_ID };
  const restriction = [...dynamicOptions, ...multiDynamicOptions].find(
    ({ condition }) =>
      holds(condition, known) && (id !== LEVERAGE || condition.some(([fieldId]) => fieldId === PLATFORM)),
  );
  return restriction
    ? Object.fromEntries(Object.entries(options).filter(([key]) => Object.hasOwn(restriction.options, key)))
    : options;
};
