/*
 * Hands its props on to expo's gradient, with both end points narrowed to x and y objects.
 */
import { type LinearGradientProps, LinearGradient as NativeGradient } from 'expo-linear-gradient';

type Point = { x: number; y: number };
export type GradientProps = Omit<LinearGradientProps, 'start' | 'end'> & { start?: Point; end?: Point };

export const LinearGradient = (props: GradientProps) => <NativeGradient {...props} />;
