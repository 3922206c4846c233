/** What holds a control with gestures. Browsers load the gesture library with the first one. */
export { GestureHandlerRootView as GestureArea } from 'react-native-gesture-handler';
