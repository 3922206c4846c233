/*
 * Shows a blur through a mask that goes from clear to opaque, so that the blur grows between the
 * two locations.
 */
import { BlurView } from 'expo-blur';
import { StyleSheet } from 'react-native';
import type { FadingBlurProps } from './FadingBlur';
import { LinearGradient } from './LinearGradient';
import { MaskedView } from './MaskedView';

/**
 * Only the alpha counts: 0 hides the blur, 1 shows it whole.
 */
const MASK = ['rgba(0,0,0,0)', 'rgba(0,0,0,1)'] as const;

export const FadingBlur = ({ style, intensity, tint, locations }: FadingBlurProps) => (
  <MaskedView
    style={style}
    maskElement={<LinearGradient colors={MASK} locations={locations} style={StyleSheet.absoluteFill} />}
  >
    <BlurView intensity={intensity} tint={tint} style={StyleSheet.absoluteFill} />
  </MaskedView>
);
