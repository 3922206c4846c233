/*
 * Flattens the phone's tree of nodes into a list of pieces, parents before their children. The
 * walk hands every view a room from the one around it: what clips it, how far it has been scrolled
 * and its layer. Two places are kept apart on the way, where a view is at this moment and where it
 * would be with nothing scrolled. Layers are counted anew on each reading, so their numbers mean
 * something only within one result.
 */
import { findFrame } from '../phone/findFrame.ts';
import { isHidden } from '../phone/isHidden.ts';
import { isModal, isScrollView, isText, isTextInput } from '../phone/layout/kinds.ts';
import { layoutText } from '../phone/layout/layoutText.ts';
import type { Screen } from '../phone/layout/Screen.ts';
import { drawnProps, type Frame, type Point, readText, type ShadowNode } from '../phone/View.ts';
import { overlap } from './overlap.ts';
import type { Piece } from './Piece.ts';

/** What a phone also tells of a piece. */
export type PhonePiece = Piece & {
  /** A control holds what is compared with the browser: its text or its icon. */
  readonly isControl: boolean;
  /**
   * False for a control that has neither text nor a name of its own, or whose name gives way to
   * named parts inside it.
   */
  readonly isCompared: boolean;
  /** Pieces of one layer make room for each other. */
  readonly layer: number;
  /** How high a text would be with room for all its lines. */
  readonly wantedHeight: number;
};

/** Where the contents of a view can be seen, now and after scrolling, and how far they have been scrolled. */
type Room = { readonly now: Frame; readonly ever: Frame; readonly scrolled: Point; readonly layer: number };

const CONTROLS = [
  'button',
  'switch',
  'checkbox',
  'radio',
  'tab',
  'link',
  'adjustable',
  'search',
  'imagebutton',
];

const isControl = ({ props }: ShadowNode): boolean =>
  CONTROLS.includes(String(props.accessibilityRole ?? props.role));

const isWritten = (node: ShadowNode): boolean =>
  isTextInput(node.view) || (isText(node.view) && readText(node).trim() !== '');

const isNamed = ({ props }: ShadowNode): boolean => !!props.accessibilityLabel || !!props.testID;

/**
 * Looks at all depths, so that a named container yields to what is named or written in it and is
 * not listed as a thing twice over.
 */
const holdsNames = ({ children }: ShadowNode): boolean =>
  children.some((child) => isNamed(child) || isWritten(child) || holdsNames(child));

const readName = (node: ShadowNode): string => {
  const { text, placeholder, accessibilityLabel, testID } = drawnProps(node);
  if (isTextInput(node.view)) return String(text || placeholder || '');
  return readText(node).trim() || String(accessibilityLabel ?? testID ?? '');
};

/**
 * A `zIndex` of 0 counts as none. An animated transform counts too, since the drawn props are
 * read.
 */
const isInFlow = (node: ShadowNode): boolean => {
  const { position, transform, zIndex } = drawnProps(node);
  return position !== 'absolute' && !transform && !zIndex;
};

/** As `ModalLayer` draws one that is open. */
const isSheet = ({ props }: ShadowNode): boolean =>
  props.zIndex !== undefined &&
  (props.accessibilityState as { expanded?: boolean } | undefined)?.expanded === true;

/**
 * Does not look inside a sheet it has found, so one nested in another is not listed.
 */
const listSheets = (nodes: readonly ShadowNode[]): ShadowNode[] =>
  nodes.flatMap((node) => (isSheet(node) ? [node] : listSheets(node.children)));

/** The sheet on top, if one is open. */
export const findSheet = (roots: readonly ShadowNode[]): ShadowNode | undefined =>
  listSheets(roots)
    .sort((one, other) => Number(one.props.zIndex) - Number(other.props.zIndex))
    .at(-1);

/** What a phone shows. Nobody reaches what lies under a sheet. */
export const readPhone = (roots: readonly ShadowNode[], screen: Screen): PhonePiece[] => {
  const pieces: PhonePiece[] = [];
  const whole = { x: 0, y: 0, width: screen.width, height: screen.height };
  let layers = 0;
  const startRoom = (): Room => ({ now: whole, ever: whole, scrolled: { x: 0, y: 0 }, layer: layers++ });

  const add = (node: ShadowNode, frame: Frame, shown: Frame, { now, ever, layer }: Room) => {
    const isWord = isWritten(node);
    const isThing = !isWord && isNamed(node) && !holdsNames(node);
    if (!isWord && !isThing && !isControl(node)) return;
    // `shown` goes with `now`, and `frame` with `ever`: the first pair is in places on the screen,
    // the second in places before scrolling. Mixed pairs would be off by the distance scrolled.
    const visible = overlap(shown, now);
    const endless = { width: frame.width, height: Number.POSITIVE_INFINITY };
    pieces.push({
      name: readName(node),
      isText: isWord,
      isControl: isControl(node),
      isCompared: isWord || isThing,
      frame,
      inSight: overlap(frame, ever),
      isOnScreen: visible.width > 0 && visible.height > 0,
      layer,
      wantedHeight: isText(node.view) ? layoutText(node, endless, screen).height : 0,
    });
  };

  const enter = ({ view, props, children }: ShadowNode, frame: Frame, shown: Frame, room: Room): Room => {
    if (!isScrollView(view) && props.overflow !== 'hidden') return room;
    const clipped = { ...room, now: overlap(shown, room.now), ever: overlap(frame, room.ever) };
    if (!isScrollView(view)) return clipped;
    // The last child is taken for the contents. With a view 600 high, contents of 1000 and nothing
    // clipped, `ever` grows by 400 to 1000. Shorter contents add nothing.
    const contents = children.at(-1)?.view.frame ?? frame;
    const { x, y } = view.offset ?? { x: 0, y: 0 };
    return {
      ...clipped,
      layer: layers++,
      scrolled: { x: room.scrolled.x + x, y: room.scrolled.y + y },
      ever: {
        ...clipped.ever,
        width: clipped.ever.width + Math.max(0, contents.width - frame.width),
        height: clipped.ever.height + Math.max(0, contents.height - frame.height),
      },
    };
  };

  const visit = (node: ShadowNode, outer: Room): void => {
    const { view, children } = node;
    if (view.name === 'RCTRawText' || isHidden(node) || drawnProps(node).opacity === 0) return;
    // A modal forgets the clipping and scrolling around it. A view out of the flow only gets a
    // layer of its own and stays clipped as before.
    const room = isModal(view) ? startRoom() : isInFlow(node) ? outer : { ...outer, layer: layers++ };
    const shown = findFrame(view);
    // Undoes the scrolling: after 200 down, a view now at -50 gets 150, the same as before the
    // scroll.
    const frame = { ...shown, x: shown.x + room.scrolled.x, y: shown.y + room.scrolled.y };
    add(node, frame, shown, room);
    const inner = enter(node, frame, shown, room);
    for (const child of children) visit(child, inner);
  };

  const sheet = findSheet(roots);
  for (const root of sheet ? [sheet] : roots) visit(root, startRoom());
  return pieces;
};
