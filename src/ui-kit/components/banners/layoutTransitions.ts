import { FadeIn, FadeOut, LinearTransition } from 'react-native-reanimated';

export const LAYOUT_TRANSITION_DURATION_MS = 200;

export const LAYOUT_TRANSITION = LinearTransition.duration(LAYOUT_TRANSITION_DURATION_MS);
export const LAYOUT_FADE_IN = FadeIn.duration(LAYOUT_TRANSITION_DURATION_MS);
export const LAYOUT_FADE_OUT = FadeOut.duration(LAYOUT_TRANSITION_DURATION_MS);
