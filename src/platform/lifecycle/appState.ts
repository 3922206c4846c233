import { AppState } from 'react-native';

/** Whether people see the app: "active", "inactive" or "background". */
export const appState = {
  get current(): string {
    return AppState.currentState ?? 'unknown';
  },
  subscribe: (listener: (status: string) => void): (() => void) => {
    const subscription = AppState.addEventListener('change', listener);
    return () => subscription.remove();
  },
};
