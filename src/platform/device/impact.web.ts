const VIBRATION_MS = 20;

/** Few browsers vibrate, and only after a press. */
export const impact = (): void => {
  navigator.vibrate?.(VIBRATION_MS);
};
