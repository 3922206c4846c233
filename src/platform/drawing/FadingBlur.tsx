import type { BlurTint } from 'expo-blur';
import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type FadingBlurProps = {
  style: StyleProp<ViewStyle>;
  /** Up to 100. */
  intensity: number;
  tint: BlurTint;
  /** Where it begins and where it is whole, from 0 at the top to 1 at the bottom. */
  locations: readonly [number, number];
};

/** Blurs what lies behind it, and fades in from the top. Only iPhones have it. */
export const FadingBlur: ComponentType<FadingBlurProps> | undefined = undefined;
