/** What the id of a view begins with whose fields belong together. */
export const FIELD_GROUP_ID = 'fieldGroup';

/** Whatever brings up a keyboard. */
const FIELD = ':is(input, textarea):not([type=checkbox], [type=radio], [type=range], [readonly], :disabled)';

const isReachable = (field: HTMLElement): boolean =>
  field.tabIndex >= 0 && !field.closest('[inert]') && field.getClientRects().length > 0;

export const getFocusedField = (): HTMLElement | null => {
  const { activeElement } = document;
  return activeElement?.matches(FIELD) ? (activeElement as HTMLElement) : null;
};

export const followFocusedField = (onChange: () => void): (() => void) => {
  document.addEventListener('focusin', onChange);
  return () => document.removeEventListener('focusin', onChange);
};

/** The field before or after the one that has the focus. */
export const findFieldBeside = (step: -1 | 1): { focus: () => void } | undefined => {
  const field = getFocusedField();
  if (!field) return undefined;
  const surroundings = field.closest(`[id^=${FIELD_GROUP_ID}], [role=dialog]`) ?? document;
  const fields = [...surroundings.querySelectorAll<HTMLElement>(FIELD)].filter(isReachable);
  const index = fields.indexOf(field);
  return index < 0 ? undefined : fields[index + step];
};
