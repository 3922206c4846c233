import type { PhoneWindow } from './layOutAsPhone.ts';
import type { Piece } from './Piece.ts';

type Box = Piece['frame'];

/** Where the contents of an element can be seen, and how far they have been scrolled. */
type Room = { box: Box; left: number; top: number };

/** What a browser shows. It runs in the page, so it brings all that it needs. */
export const readPage = (ownSwitch: { width: number; height: number }): Piece[] => {
  const overlap = (one: Box, other: Box): Box => {
    const x = Math.max(one.x, other.x);
    const y = Math.max(one.y, other.y);
    const width = Math.min(one.x + one.width, other.x + other.width) - x;
    const height = Math.min(one.y + one.height, other.y + other.height) - y;
    return { x, y, width: Math.max(0, width), height: Math.max(0, height) };
  };
  const measure = (element: Element, { left, top }: Room): Box => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return { x: x + left, y: y + top, width, height };
  };

  const screen = { x: 0, y: 0, width: innerWidth, height: innerHeight };
  const rooms = new Map<Element | null, Room>([[null, { box: screen, left: 0, top: 0 }]]);
  const findRoom = (element: Element | null): Room => {
    const known = rooms.get(element);
    if (known || !element) return known!;
    const { position, overflowX, overflowY, direction } = getComputedStyle(element);
    const outer = findRoom(position === 'fixed' ? null : element.parentElement);
    const room = { ...outer };
    if (overflowX !== 'visible' || overflowY !== 'visible')
      room.box = overlap(outer.box, measure(element, outer));
    if (/auto|scroll/.test(overflowX)) {
      const more = element.scrollWidth - element.clientWidth;
      room.box = { ...room.box, width: room.box.width + more };
      room.left += element.scrollLeft + (direction === 'rtl' ? more : 0);
    }
    if (/auto|scroll/.test(overflowY)) {
      room.box = { ...room.box, height: room.box.height + element.scrollHeight - element.clientHeight };
      room.top += element.scrollTop;
    }
    rooms.set(element, room);
    return room;
  };

  const pieces: Piece[] = [];
  const add = (element: Element, name: string, isText: boolean) => {
    if (!element.checkVisibility({ opacityProperty: true, visibilityProperty: true })) return;
    const room = findRoom(element.parentElement);
    const frame = measure(element, room);
    if (frame.width === 0 || frame.height === 0) return;
    const { x, y, width, height } = element.getBoundingClientRect();
    const touched = document.elementFromPoint(x + width / 2, y + height / 2);
    const isOnScreen = touched !== null && (touched.contains(element) || element.contains(touched));
    pieces.push({ name, isText, frame, inSight: overlap(frame, room.box), isOnScreen });
  };

  const found: { element: HTMLElement; name: string; isText: boolean }[] = [];
  const texts = new Set<HTMLElement>();
  const walker = document.createTreeWalker(
    document.body,
    NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT,
    (node) => {
      // Nobody reaches other tabs and what lies under a sheet.
      const isSkipped = node instanceof Element && node.matches('[inert], script, style, noscript, svg');
      return isSkipped ? NodeFilter.FILTER_REJECT : NodeFilter.FILTER_ACCEPT;
    },
  );
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    if (node instanceof HTMLInputElement || node instanceof HTMLTextAreaElement) {
      found.push({ element: node, name: node.value || node.placeholder, isText: true });
    } else if (node instanceof HTMLElement) {
      const name = node.ariaLabel || node.title || node.dataset.testid;
      const isLeaf = !node.textContent && !node.querySelector('[aria-label], [data-testid], input, textarea');
      if (name && isLeaf) found.push({ element: node, name, isText: false });
    } else if (node.textContent?.trim() && !node.parentElement?.closest('textarea')) {
      // What is nested in a text lies in its lines.
      let element = node.parentElement!;
      while (getComputedStyle(element).display === 'inline') element = element.parentElement!;
      if (!texts.has(element)) found.push({ element, name: element.textContent!, isText: true });
      texts.add(element);
    }
  }

  const undo = (window as unknown as PhoneWindow).layOutAsPhone([...texts], ownSwitch);
  for (const { element, name, isText } of found) add(element, name, isText);
  undo();
  return pieces;
};
