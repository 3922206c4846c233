import type { HostInstance, ScrollViewInstance } from 'react-native';

type Room = { above?: number; below?: number };

/** Scrolls no farther than it must. Where there is no room for all of the part, its beginning counts. */
export const scrollIntoSight = (
  area: ScrollViewInstance | null,
  part: HostInstance | null,
  { above = 0, below = 0 }: Room = {},
): void => {
  const content = area?.getInnerViewRef();
  if (!area || !content || !part) return;
  const { top, bottom } = area.getBoundingClientRect();
  const box = part.getBoundingClientRect();
  const toTop = box.top - above - top;
  const distance = toTop < 0 ? toTop : Math.min(Math.max(box.bottom + below - bottom, 0), toTop);
  const position = top - content.getBoundingClientRect().top;
  if (distance !== 0) area.scrollTo({ y: position + distance, animated: true });
};
