/** The codes of a failed sign-in page are part of the error's text. Not every engine repeats it in the stack. */
const holds = (error: unknown, codes: readonly string[]): boolean => {
  if (!(error instanceof Error)) return false;
  const text = `${error.message}\n${error.stack ?? ''}`;
  return codes.some((code) => text.includes(code));
};

export const isCancelledByUser = (error: unknown): boolean => holds(error, ['a0.session.user_cancelled']);

export const isUnsupportedBrowser = (error: unknown): boolean =>
  holds(error, ['a0.redirect_uri.not_expected', 'a0.browser_not_available']);
