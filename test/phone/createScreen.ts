/*
 * Lays out the roots marked as changed, either when a timer fires or as soon as somebody asks for
 * a place, whichever comes first. Both ways share three sets: the roots still to lay out, and the
 * views whose move or scroll has yet to be told. A reader empties only the first set, so the
 * events wait for the timer.
 */
import type { Device } from './Device.ts';
import { findFrame } from './findFrame.ts';
import type { Engine } from './Host.ts';
import { createLayout } from './layout/createLayout.ts';
import { keepPlaces } from './layout/keepPlaces.ts';
import type { Screen } from './layout/Screen.ts';
import type { Frame, ShadowNode, View } from './View.ts';

type Surroundings = {
  readonly device: Device;
  findEngine(): Engine;
  after(milliseconds: number, run: () => void): void;
  /** There is a new layout. */
  onChange(): void;
  onScrolled(view: View): void;
};

const NOWHERE: Frame = { x: 0, y: 0, width: 0, height: 0 };

export const readScreen = ({ platform, width, height, isRTL, fontScale }: Device): Screen => ({
  platform,
  width,
  height,
  isRTL,
  fontScale,
});

/** Lays out what has changed, and tells the views that hear of it. */
export const createScreen = ({ device, findEngine, after, onChange, onScrolled }: Surroundings) => {
  const layOut = createLayout();
  const changedRoots = new Set<number>();
  const moved = new Set<View>();
  const scrolled = new Set<View>();

  /** Whoever measures right after a change finds the new layout, as on phones. The events follow. */
  const layOutNow = () => {
    const screen = readScreen(device);
    for (const tag of changedRoots) {
      // A set may lose entries while it is walked. The root has to be registered under its tag
      // until this point.
      changedRoots.delete(tag);
      const { children } = findEngine().roots.get(tag)!;
      for (const view of layOut(children, screen)) moved.add(view);
      for (const view of keepPlaces(children, screen)) scrolled.add(view);
    }
  };

  const tellViews = () => {
    layOutNow();
    // Copied and emptied before the first event goes out, because a handler may change the layout
    // again. What moves then is told in a later round.
    const [movedNow, scrolledNow] = [[...moved], [...scrolled]];
    moved.clear();
    scrolled.clear();
    for (const view of movedNow) {
      const { onLayout, onTextLayout } = view.current?.props ?? {};
      if (onLayout) findEngine().dispatch(view, 'topLayout', { layout: view.frame });
      if (onTextLayout) {
        const lines = view.lines?.map((width) => ({ width }));
        findEngine().dispatch(view, 'topTextLayout', { lines });
      }
    }
    scrolledNow.filter((view) => view.current).forEach(onScrolled);
    onChange();
  };

  return {
    layOutSoon: (rootTag: number): void => {
      // The first mark sets the timer and later ones join it. If a reader has emptied the set in
      // between, the next mark sets another timer.
      if (changedRoots.size === 0) after(0, tellViews);
      changedRoots.add(rootTag);
    },
    /** All that the phone shows. */
    listRoots: (): ShadowNode[] => {
      layOutNow();
      return [...findEngine().roots.values()].flatMap(({ children }) => children);
    },
    /** Its place in its parent. */
    readFrame: (view: View): Frame => {
      layOutNow();
      return view.frame ?? NOWHERE;
    },
    /** Its place on the screen. */
    findFrame: (view: View): Frame => {
      layOutNow();
      return findFrame(view);
    },
  };
};
