import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { findTouched } from './findTouched.ts';
import { isHiddenItself } from './isHidden.ts';
import { isSwitch, isText } from './layout/kinds.ts';
import { findContent, isScrollView, isTextField } from './nativeViews.ts';
import type { RunningApp } from './runApp.ts';
import { type Frame, type Point, readText, type ShadowNode, type View } from './View.ts';

/** A control by its id, its text or its label. Where several are there, the last one lies on top. */
export type What = string | RegExp;

/** Longer than the app needs on a machine that runs many phones at once. */
const PATIENCE_MS = 30_000;

const listShown = (nodes: readonly ShadowNode[], found: ShadowNode[] = []): ShadowNode[] => {
  for (const node of nodes) {
    if (isHiddenItself(node)) continue;
    found.push(node);
    listShown(node.children, found);
  }
  return found;
};

/** Such as a link in a sentence. */
const isPartOfText = ({ name }: View): boolean => name === 'RCTVirtualText';
/** A part of a text has no place of its own. */
const getBox = (view: View): View => (isPartOfText(view) ? getBox(view.parent!) : view);

const fits = (what: What, text: unknown): boolean =>
  typeof text === 'string' && (typeof what === 'string' ? text === what : what.test(text));

const liesIn = (view: View | undefined, outer: View): boolean =>
  view !== undefined && (view === outer || liesIn(view.parent, outer));

/** Whether the app says of it, or of the control that it is a part of, that a press does nothing. */
const isDisabled = (view: View | undefined): boolean => {
  if (!view?.current) return false;
  const { disabled } = (view.current.props.accessibilityState ?? {}) as { disabled?: boolean };
  return disabled ?? isDisabled(view.parent);
};

const describe = (view: View | undefined): string => {
  if (!view?.current) return 'nothing';
  const { testID, accessibilityLabel } = view.current.props;
  return String(testID ?? accessibilityLabel ?? (readText(view.current).slice(0, 40) || view.name));
};

/** Asks again until there is an answer. */
export const until = async <Answer>(
  ask: () => Answer | undefined | false,
  why: () => string,
): Promise<Answer> => {
  const deadline = performance.now() + PATIENCE_MS;
  for (;;) {
    const answer = ask();
    if (answer) return answer;
    if (performance.now() > deadline) throw new Error(why());
    await wait(20);
  }
};

/** Somebody's eyes and fingers. They find and reach no more than a person would. */
export const createHands = (findApp: () => RunningApp, faults: readonly string[]) => {
  /** What the phone has complained of meanwhile is often the reason. */
  const waitFor = <Answer>(ask: () => Answer | undefined | false, why: () => string): Promise<Answer> =>
    until(ask, () => [why(), ...new Set(faults)].join('\n'));
  const listRoots = () => findApp().listRoots();

  const findAll = (what: What): ShadowNode[] => {
    const nodes = listShown(listRoots());
    const byId = nodes.filter(({ props }) => fits(what, props.testID));
    if (byId.length > 0) return byId;
    const byText = nodes.filter(
      (node) => (isText(node.view) || isPartOfText(node.view)) && fits(what, readText(node)),
    );
    return byText.length > 0 ? byText : nodes.filter(({ props }) => fits(what, props.accessibilityLabel));
  };
  /** Its name often stands beside a field as well, as a text of its own. */
  const findFields = (what: What): ShadowNode[] => {
    const isNamed = ({ props }: ShadowNode) =>
      [props.testID, props.accessibilityLabel, props.placeholder].some((text) => fits(what, text));
    const fields = listShown(listRoots()).filter(({ view }) => isTextField(view));
    const named = fields.filter(isNamed);
    if (named.length > 0) return named;
    const around = findAll(what);
    return fields.filter(({ view }) => around.some((node) => liesIn(view, node.view)));
  };
  const readTexts = (): string[] =>
    listShown(listRoots())
      .filter(({ view }) => isText(view))
      .map(readText)
      .filter(Boolean);
  const tellMissing = (what: What) => `${what} is not there. The phone shows: ${readTexts().join(' | ')}`;

  const centreOf = ({ x, y, width, height }: Frame): Point => ({ x: x + width / 2, y: y + height / 2 });

  /** As somebody does who sees that there is more, or that something lies over it. */
  const scrollIntoSight = (view: View, isCovered: boolean) => {
    const { findFrame, views } = findApp();
    const keyboardTop = views.keyboard.getTop();
    for (let outer = view.parent; outer; outer = outer.parent) {
      if (!isScrollView(outer) || !findContent(outer)) continue;
      const [wanted, area] = [findFrame(view), findFrame(outer)];
      const room = { ...area, height: Math.min(area.height, keyboardTop - area.y) };
      const isIn =
        wanted.x >= room.x &&
        wanted.y >= room.y &&
        wanted.x + wanted.width <= room.x + room.width &&
        wanted.y + wanted.height <= room.y + room.height;
      if (isIn && !isCovered) continue;
      const [at, middle] = [centreOf(wanted), centreOf(room)];
      const { x, y } = outer.offset ?? { x: 0, y: 0 };
      views.scrollTo(outer, { x: x + at.x - middle.x, y: y + at.y - middle.y });
    }
  };

  const findObstacle = (view: View, at: Point): string | undefined => {
    const { keyboard } = findApp().views;
    if (keyboard.isUp() && at.y >= keyboard.getTop()) return 'the keyboard is there';
    const touched = findTouched(listRoots(), at);
    if (!touched || !(liesIn(touched, view) || liesIn(view, touched))) return `${describe(touched)} is there`;
    return isDisabled(view) ? 'it is disabled' : undefined;
  };

  /** The control and where a finger reaches it, once it stands still, can be used, and nothing lies over it. */
  const reach = async (what: What, find = findAll): Promise<{ view: View; at: Point }> => {
    let at: Point = { x: 0, y: 0 };
    let seen: View | undefined;
    let obstacle: string | undefined;
    let isCovered = false;
    const search = () => {
      const view = find(what).at(-1)?.view;
      if (!view) return undefined;
      const box = getBox(view);
      const getPlace = () => centreOf(findApp().findFrame(box));
      const before = getPlace();
      scrollIntoSight(box, isCovered);
      const place = getPlace();
      // Scrolling counts as well: the app may scroll it away again, while it makes room for the keyboard.
      const isStill = view === seen && [before, place].every(({ x, y }) => x === at.x && y === at.y);
      seen = view;
      at = place;
      obstacle = isStill ? findObstacle(view, at) : 'it moves';
      isCovered ||= isStill && obstacle !== undefined;
      return !obstacle && view;
    };
    const view = await waitFor(search, () =>
      find(what).length > 0
        ? `No finger reaches ${what} at ${Math.round(at.x)}, ${Math.round(at.y)}: ${obstacle}`
        : tellMissing(what),
    );
    return { view, at };
  };

  /** What the finger meets there. A view that takes no touches leaves them to the control around it. */
  const findTarget = (view: View, at: Point): View => {
    const touched = findTouched(listRoots(), at);
    return touched && liesIn(getBox(view).parent, touched) ? touched : view;
  };

  const toPlaceIn = (view: View, { x, y }: Point): Point => {
    const frame = findApp().findFrame(view);
    return { x: x - frame.x, y: y - frame.y };
  };

  const findField = async (what: What): Promise<View> => (await reach(what, findFields)).view;

  return {
    findAll,
    readTexts,
    /** Waits until it is shown, though it may have to be scrolled to. */
    see: (what: What): Promise<ShadowNode> =>
      waitFor(
        () => findAll(what).at(-1),
        () => tellMissing(what),
      ),
    /** The page that a web view shows. */
    seeWebView: (): Promise<Page> =>
      waitFor(
        () =>
          listShown(listRoots())
            .map(({ view }) => findApp().findPage(view))
            .findLast(Boolean),
        () => tellMissing('A web view'),
      ),
    seeNothingOf: (what: What): Promise<true> =>
      waitFor(
        () => findAll(what).length === 0,
        () => `${what} is still there`,
      ),
    /** Its place on the screen, once a finger reaches it there. */
    locate: async (what: What): Promise<Frame> => findApp().findFrame((await reach(what)).view),
    press: async (what: What): Promise<void> => {
      const { view, at } = await reach(what);
      const { gestures, views } = findApp();
      if (isSwitch(view)) views.flip(view);
      else {
        const target = findTarget(view, at);
        await gestures.tap(target, toPlaceIn(target, at));
      }
    },
    /** A finger goes down on it and moves so far. */
    drag: async (what: What, by: Point, options?: { holdMs?: number; isFlick?: boolean }): Promise<void> => {
      const { view, at } = await reach(what);
      await findApp().gestures.drag(view, by, { from: toPlaceIn(view, at), ...options });
    },
    /** Replaces what is in a field. */
    type: async (what: What, text: string): Promise<void> =>
      findApp().views.type(await findField(what), text),
    /** The key at the corner of the keyboard. */
    submit: async (what: What): Promise<void> => findApp().views.submit(await findField(what)),
  };
};
