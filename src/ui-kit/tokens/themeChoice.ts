/** Takes one theme's value of a pair, so that a token is described once for both themes. */
export type ThemeChoice = <Value>(dark: Value, light: Value) => Value;

export const inDark: ThemeChoice = (dark) => dark;
export const inLight: ThemeChoice = (_dark, light) => light;
