import type { PressableProps } from 'react-native';
import { Pressable } from '#/platform/Pressable';

export const PressableView = (props: PressableProps) => <Pressable {...props} />;
