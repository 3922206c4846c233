/** Analytics asks for it only with the rating in a phone's store, so no browser has to fetch the names. */
export const resolveSegmentLocation = (): undefined => undefined;
