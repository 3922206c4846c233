import { isTouchScreen } from '#/platform/device/isTouchScreen.web';

/** Leads back to a field that needs mending. Not on touch screens, where the keyboard would come up again. */
export const returnFocus = (
  input: { focus: () => void } | null,
  { selectsText = false }: { selectsText?: boolean } = {},
): void => {
  if (!input || isTouchScreen()) return;
  input.focus();
  if (selectsText && input instanceof HTMLInputElement) input.select();
};
