import type { Metrics } from 'react-native-safe-area-context';

/** Phones know it before the first drawing, and tell the app by themselves. */
export const measureSafeArea = (): Metrics | null => null;
