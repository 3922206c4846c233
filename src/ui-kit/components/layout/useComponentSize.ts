import { useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';
import { whenLaidOut } from '#/platform/scrolling/whenLaidOut';

type LayoutHandler = (event: LayoutChangeEvent) => void;

/** The size of the view that the handler is attached to, once it has been laid out. */
export const useComponentSize = (): [size: LayoutRectangle | undefined, onLayout: LayoutHandler] => {
  const [size, setSize] = useState<LayoutRectangle>();
  return [size, whenLaidOut(setSize)];
};

/** The height of that view, 0 until it has been laid out. */
export const useMeasuredHeight = (): [height: number, onLayout: LayoutHandler] => {
  const [height, setHeight] = useState(0);
  return [height, whenLaidOut((layout) => setHeight(layout.height))];
};
