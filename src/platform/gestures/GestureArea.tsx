import { View } from 'react-native';

/** What holds a control with gestures. The app's root tells them apart. */
export const GestureArea = View;
