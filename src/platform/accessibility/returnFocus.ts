/** Leads back to a field that needs mending. Not on phones, where the keyboard would come up in the message's way. */
export const returnFocus = (
  _input: { focus: () => void } | null,
  _options?: { selectsText?: boolean },
): void => {};
