import type { ComponentType } from 'react';
import { View, type ViewProps } from 'react-native';

/** What holds a control with gestures. The app's root tells them apart. */
export const GestureArea: ComponentType<ViewProps> = View;
