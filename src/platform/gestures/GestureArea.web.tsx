import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

/** What holds a control with gestures. Browsers load the gesture library with the first one. */
export const GestureArea: ComponentType<ViewProps> = GestureHandlerRootView;
