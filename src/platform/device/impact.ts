import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';
import { Vibration } from 'react-native';

const VIBRATION_MS = 20;

/** A short knock under the finger, for something that was picked up. */
export const impact = (): void => {
  impactAsync(ImpactFeedbackStyle.Medium).catch(() => Vibration.vibrate(VIBRATION_MS));
};
