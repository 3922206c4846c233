import type { TextInputInstance } from 'react-native';

/** Brings the keyboard back, for a field that was left for a moment. */
export const resumeTyping = (field: TextInputInstance | null): void => field?.focus();
