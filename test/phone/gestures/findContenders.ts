/*
 * Walks from the touched view up to the root and gathers, for each view on the way, the handlers
 * that listen to it and its own scrolling. The order matters, since the contenders are judged in
 * it and the first to become active can cancel the rest. Every touch gets new contenders, as their
 * states change while it lasts.
 */
import type { Platform, Point, View } from '../View.ts';
import type { Contender } from './Contest.ts';
import { type Handler, NO_TAG, State } from './Handler.ts';
import { canScroll } from './scrolling.ts';

/** Without it, no gesture on Android hears of a finger. */
const ROOT = 'RNGestureHandlerRootView';
const SCROLLING: Handler = { tag: NO_TAG, kind: 'Scroll', config: {}, relations: {} };

const DETECTOR = 'RNGestureHandlerDetector';

const listensTo = (view: View, { tag, attached }: Handler): boolean => {
  const tags = view.name === DETECTOR ? view.current?.props.handlerTags : undefined;
  return attached?.view === view.tag || (Array.isArray(tags) && tags.includes(tag));
};

/** All that may want a finger on the view, the innermost first. */
export const findContenders = (
  touched: View,
  start: Point,
  handlers: readonly Handler[],
  platform: Platform,
): Contender[] => {
  const views: View[] = [];
  for (let view: View | undefined = touched; view; view = view.parent) views.push(view);
  const isHeard = platform === 'ios' || views.some(({ name }) => name === ROOT);
  return views.flatMap((view) => {
    const found = handlers.filter(
      (handler) => isHeard && handler.config.enabled !== false && listensTo(view, handler),
    );
    const area = (view.name === DETECTOR && view.current?.children[0]?.view) || view;
    // A handler of kind `Scroll` already stands for the scrolling of this view, which then needs
    // no second contender.
    if (canScroll(view) && !found.some(({ kind }) => kind === 'Scroll')) found.push(SCROLLING);
    return found.map((handler) => ({
      handler,
      view,
      area,
      state: State.undetermined,
      isActive: false,
      isWaiting: false,
      start,
    }));
  });
};
