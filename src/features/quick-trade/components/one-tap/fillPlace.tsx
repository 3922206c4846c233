import type { ReactNode } from 'react';

/** A sentence with an element where it names a place in braces, so that each language keeps its order of words. */
export const fillPlace = (sentence: string, place: string, element: ReactNode): ReactNode => {
  const [before, after] = sentence.split(`{${place}}`);
  return (
    <>
      {before}
      {element}
      {after}
    </>
  );
};
