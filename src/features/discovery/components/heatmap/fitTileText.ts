const PADDING = 6;
const LINE_HEIGHT = 1.25;
/** The change is smaller than the name above it. */
const CHANGE_SIZE = 0.85;
const SMALLEST = 12;
const LARGEST = 19;

/** In ems, a little more than the letters take. */
const getWidth = (text: string): number => 0.74 * text.length + 0.3 * (text.match(/[MW%m@]/g)?.length ?? 0);

type Content = { name: string; change: string; width: number; height: number; fontScale: number };

/** The sizes of both texts of a tile. Large tiles have larger ones, and nothing is ever cut off. */
export const fitTileText = ({ name, change, width, height, fontScale }: Content) => {
  const wanted = Math.min(Math.max(Math.sqrt(width * height) / 7, SMALLEST), LARGEST) * fontScale;
  const room = width - 2 * PADDING;
  const size = Math.min(
    wanted,
    room / getWidth(name),
    room / getWidth(change) / CHANGE_SIZE,
    (height - 2 * PADDING) / LINE_HEIGHT / (1 + CHANGE_SIZE),
  );
  const toStyle = (fontSize: number) => ({ fontSize, lineHeight: fontSize * LINE_HEIGHT });
  return { name: toStyle(size), change: toStyle(size * CHANGE_SIZE) };
};
