/** The least height of the panel's content. */
export const TOP_BAR_EXPANDED_HEIGHT = 140;

/** In milliseconds. */
export const HEADER_ANIMATION_DURATION = 250;
