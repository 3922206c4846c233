/*
 * Gathers the frames of a row's options and hands them out as one map. `keep` stores a reader for
 * each option in a ref, and `publish` calls the readers after a layout event and again after each
 * render.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { type Frame, keepFrame } from '#/platform/scrolling/keepFrame';

type Frames = ReadonlyMap<string, Frame>;

/**
 * Without a `before` the offset is compared with undefined and differs, so `before.width` is never
 * read from nothing.
 */
const isUnchanged = (frame: Frame, before?: Frame): boolean =>
  frame.offset === before?.offset && frame.width === before.width;

/** Where each option lies in its row. Undefined until all of them have been laid out. */
export const useOptionFrames = (
  values: string[],
): [frames: Frames | undefined, keep: (value: string, event: LayoutChangeEvent) => void] => {
  const [frames, setFrames] = useState<Frames>();
  const readers = useRef(new Map<string, () => Frame>());

  const publish = () => {
    const found = new Map<string, Frame>();
    for (const value of values) {
      const readFrame = readers.current.get(value);
      if (!readFrame) return;
      found.set(value, readFrame());
    }
    // Returning the old map lets React skip the update. A new map each time would make the effect
    // below render without end.
    setFrames((before) =>
      before && [...found].every(([value, frame]) => isUnchanged(frame, before.get(value))) ? before : found,
    );
  };
  useLayoutEffect(publish);

  const keep = (value: string, event: LayoutChangeEvent) => {
    readers.current.set(value, keepFrame(event));
    publish();
  };
  return [frames, keep];
};
