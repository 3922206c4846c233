const KEY = 'layout-direction';

const readDirection = (): string | null => {
  try {
    return localStorage.getItem(KEY);
  } catch {
    return null;
  }
};

// Arabic is the app's one language of this direction. Its users need not see the app start twice.
const guessDirection = (): string => (/^ar\b/.test(navigator.language) ? 'rtl' : 'ltr');

// Set here, because whoever needs the direction while the app loads reads this module. The catalogue has set its own.
document.documentElement.dir ||= readDirection() ?? guessDirection();

/** Whether the app runs right to left. A change applies only when the page loads again. */
export const isRTL: boolean = document.documentElement.dir === 'rtl';

/** For the next load of the page. Throws when the browser keeps nothing: another load would change nothing then. */
export const setLayoutDirection = (isNextRTL: boolean): void =>
  localStorage.setItem(KEY, isNextRTL ? 'rtl' : 'ltr');
