/*
 * Walks down the lines of a finished text layout and gives each view among the words a frame
 * within the room. `bottom` carries the height of the lines so far from one line to the next, so
 * they must be visited in order.
 */
import type { Frame, ShadowNode, View } from '../View.ts';
import type { TextLayout } from './layoutText.ts';
import { readTextStyle } from './readTextStyle.ts';
import type { Screen } from './Screen.ts';

/** Where the views in a text lie: in their line, on its base line. The room is what the text's padding leaves. */
export const placeInlineViews = (
  { props }: ShadowNode,
  { lines }: TextLayout,
  room: Frame,
  screen: Screen,
): { readonly view: View; readonly frame: Frame }[] => {
  const { font, size } = readTextStyle(props, screen);
  const isEnd = props.textAlign === 'right' || props.textAlign === 'end';
  let bottom = room.y;
  return lines.flatMap((line) => {
    bottom += line.height;
    const free = room.width - line.width;
    const indent = props.textAlign === 'center' ? free / 2 : isEnd ? free : 0;
    // What the line has beyond its font is halved above and below. With a height of 24, ascent 1,
    // descent 0.25 and size 16, 4 are left over, and the base line is 2 + 4 = 6 above the bottom.
    const baseline = bottom - (line.height - (font.ascent + font.descent) * size) / 2 - font.descent * size;
    return line.views.map(({ view, start }) => {
      const { width = 0, height = 0 } = view.frame ?? {};
      const x = indent + start;
      const frame = {
        width,
        height,
        x: room.x + (screen.isRTL ? room.width - x - width : x),
        y: baseline - height,
      };
      return { view, frame };
    });
  });
};
