/*
 * Hands its properties on unchanged to the platform's Pressable.
 */
import type { PressableProps } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';

export const PressableView = (props: PressableProps) => <Pressable {...props} />;
