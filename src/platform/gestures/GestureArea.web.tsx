import { type ComponentType, useEffect, useRef } from 'react';
import type { ViewProps } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { keepDragFromPressing } from './keepDragFromPressing.web';

/** What holds a control with gestures. Browsers load the gesture library with the first one. */
export const GestureArea: ComponentType<ViewProps> = (props) => {
  const area = useRef<HTMLElement>(null);
  useEffect(() => {
    const element = area.current!;
    element.addEventListener('pointerdown', keepDragFromPressing, true);
    return () => element.removeEventListener('pointerdown', keepDragFromPressing, true);
  }, []);
  return <GestureHandlerRootView {...props} {...({ ref: area } as object)} />;
};
