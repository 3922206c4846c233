import type { Props } from '../View.ts';
import type { Copies } from './Copies.ts';
import type { UIThread } from './createUIThread.ts';
import type { WorkletHost } from './WorkletHost.ts';

type Update = { shadowNodeWrapper: object; updates: Props };
type Follower = { name: string; tag: number; follow: (time: number, event: object) => void };

/** Stands for the tag where an event of any view is followed. */
const ANY_VIEW = -1;

/**
 * Motions that need no worklet end at once: transitions and keyframes of a style, and views that come, go or find
 * another place. React has given the views all that they end with. The last ones only free what is not needed.
 */
const ENDED_MOTIONS = [
  'registerCSSKeyframes',
  'unregisterCSSKeyframes',
  'applyCSSAnimations',
  'unregisterCSSAnimations',
  'runCSSTransition',
  'unregisterCSSTransition',
  'setCSSEventHandler',
  'setViewStyle',
  'configureLayoutAnimationBatch',
  'setShouldAnimateExitingForTag',
  'markNodeAsRemovable',
  'unmarkNodeAsRemovable',
];

/** The native half of react-native-reanimated. */
export const createReanimated = (copies: Copies, ui: UIThread, host: WorkletHost) => {
  const followers = new Map<number, Follower>();
  let lastId = 0;
  const findNode = (wrapper: object) => {
    const node = copies.findNode(wrapper);
    if (!node) throw new ui.engine.Error('A worklet has named a view that is none.');
    return node;
  };
  /** Makes data an object of the UI thread. */
  const bring = (data: object) => ui.engine.JSON.parse(JSON.stringify(data));

  const measure = (wrapper: object) => {
    const node = findNode(wrapper);
    const place = host.measure(node);
    if (!place) return null;
    const { x, y } = node.view.frame ?? place;
    return bring({ x, y, width: place.width, height: place.height, pageX: place.x, pageY: place.y });
  };

  return {
    /** For the app. */
    module: {
      ...Object.fromEntries(ENDED_MOTIONS.map((name) => [name, () => undefined])),
      getStaticFeatureFlag: () => false,
      setDynamicFeatureFlag: () => undefined,
      createDetachedShadowNodeWrapper: (node: object) => node,
      registerEventHandler: (worklet: object, name: string, tag: number) => {
        lastId += 1;
        const follow = copies.read(worklet)(ui.engine) as Follower['follow'];
        followers.set(lastId, { name, tag, follow });
        return lastId;
      },
      unregisterEventHandler: (id: number) => {
        followers.delete(id);
      },
    },
    /** For the worklets. */
    globals: {
      _updateProps: (updates: Update[]) => {
        for (const update of updates) host.animate(findNode(update.shadowNodeWrapper), update.updates);
      },
      _maybeFlushUIUpdatesQueue: () => undefined,
      _measure: measure,
      _dispatchCommand: (wrapper: object, name: string, args: unknown[]) =>
        host.command(findNode(wrapper), name, args),
      _setGestureState: host.setGestureState,
      _getAnimationTimestamp: host.now,
    },
    dispatch: (topName: string, tag: number, payload: object) => {
      const name = topName.replace(/^top/, 'on');
      const following = [...followers.values()].filter(
        (follower) => follower.name === name && [tag, ANY_VIEW].includes(follower.tag),
      );
      if (following.length === 0) return;
      const event = bring({ ...payload, eventName: name });
      for (const { follow } of following) ui.run(() => follow(host.now(), event));
    },
  };
};
