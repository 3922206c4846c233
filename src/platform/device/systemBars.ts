import { StatusBar } from 'react-native';

/** Styles the system's bars until the returned function is called. Later styles lie over earlier ones. */
export const pushSystemBarStyle = (style: 'light' | 'dark'): (() => void) => {
  const entry = StatusBar.pushStackEntry({ barStyle: `${style}-content` });
  return () => StatusBar.popStackEntry(entry);
};
