/** How long the card of a widget takes to follow its content. */
export const LAYOUT_TRANSITION_DURATION_MS = 200;
