import { overlap } from './overlap.ts';
import { describe, isInSight, TOLERANCE } from './Piece.ts';
import type { PhonePiece } from './readPhone.ts';

/** The end of a list may cover the lower edge of its last row. */
const LEAST_PART = 0.7;

const findFault = (piece: PhonePiece): string | undefined => {
  const { frame, inSight, isText, isControl, wantedHeight } = piece;
  const place = describe(frame);
  if (isText && (frame.width < 1 || frame.height < 1)) return `has no room: ${place}`;
  if (!isInSight(piece) || !(isText || isControl)) return undefined;
  const least = isText ? frame.height - TOLERANCE : frame.height * LEAST_PART;
  if (inSight.width < frame.width - TOLERANCE || inSight.height < least) {
    return `is cut: of ${place} one sees ${describe(inSight)}`;
  }
  return wantedHeight > frame.height + TOLERANCE
    ? `is cut: its lines are ${Math.round(wantedHeight)} high, and it has ${place}`
    : undefined;
};

const findOverlaps = (texts: readonly PhonePiece[]): string[] =>
  texts.flatMap((one, index) =>
    texts.slice(index + 1).flatMap((other) => {
      if (one.layer !== other.layer) return [];
      const { width, height } = overlap(one.frame, other.frame);
      return width > TOLERANCE && height > TOLERANCE
        ? `"${one.name}" lies over "${other.name}": ${describe(one.frame)}, ${describe(other.frame)}`
        : [];
    }),
  );

/** What is wrong on a phone, whatever a browser shows. */
export const findOwnFaults = (pieces: readonly PhonePiece[]): string[] => [
  ...pieces.flatMap((piece) => {
    const fault = findFault(piece);
    return fault ? `"${piece.name}" ${fault}` : [];
  }),
  ...findOverlaps(pieces.filter((piece) => piece.isText && isInSight(piece))),
];
