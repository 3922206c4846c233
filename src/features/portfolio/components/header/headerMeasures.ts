/** What the controls of the header and their skeletons have in common. */
export const CONTROL_HEIGHT = 32;
export const ICON_TABS_WIDTH = 68;
