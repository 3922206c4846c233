import { useRef, useState } from 'react';

/** A page that has followed the finger for this share of its width goes on by itself. */
const FAR_ENOUGH = 0.12;
/** How much of its way a page follows the finger where there is no other. */
const GIVE = 0.25;

/** Where a drag leads once it is let go: 1, -1 or 0 pages on. `way` is in pages. */
export const getTurn = (way: number, isReturning: boolean): number => {
  'worklet';
  return Math.abs(way) > FAR_ENOUGH && !isReturning ? Math.sign(way) : 0;
};

export const limitPlace = (place: number, first: number, last: number): number => {
  'worklet';
  return Math.min(Math.max(place, first), last);
};

/** Where a drag has taken the pager that would be at `place`. */
export const getDraggedPlace = (place: number, first: number, last: number): number => {
  'worklet';
  const limit = limitPlace(place, first, last);
  return limit + (place - limit) * GIVE;
};

type Owner = { pageIndex: number; onPageSelected: (index: number) => void };

/**
 * The pages lie side by side on a track without ends, whose places are numbered. When the owner answers a turn with
 * other pages, they move along the track and the pager stays where it is. So nothing is seen to jump.
 */
export const usePagerTrack = ({ pageIndex, onPageSelected }: Owner) => {
  const [isMoving, setIsMoving] = useState(false);
  const track = useRef({
    /** The place of the first page. */
    first: 0,
    /** Where the pager stands, or is heading. */
    place: pageIndex,
    pageIndex,
    isAnswerDue: false,
    onPageSelected,
  }).current;

  if (track.isAnswerDue) track.first = track.place - pageIndex;
  else if (pageIndex !== track.pageIndex) track.place = track.first + pageIndex;
  Object.assign(track, { pageIndex, onPageSelected, isAnswerDue: false });

  return {
    track,
    isMoving,
    setIsMoving,
    /** Tells the owner of a turn. */
    report: () => {
      const index = track.place - track.first;
      if (index === track.pageIndex) return;
      track.isAnswerDue = true;
      track.onPageSelected(index);
    },
  };
};
