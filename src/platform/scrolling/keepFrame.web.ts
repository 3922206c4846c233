import type { LayoutChangeEvent } from 'react-native';
import type { Frame } from './keepFrame';

/**
 * Gives the frame of the view that was laid out. Browsers report a view that grows, but none that moves because
 * its neighbour grew, so the frame is read anew each time.
 */
export const keepFrame = ({ nativeEvent }: LayoutChangeEvent): (() => Frame) => {
  const element = (nativeEvent as unknown as { target: HTMLElement }).target;
  return () => ({ offset: element.offsetLeft, width: element.offsetWidth });
};
