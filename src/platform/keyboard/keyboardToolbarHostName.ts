/** The host over all screens in which a keyboard's toolbar is drawn that names no other. */
export const KEYBOARD_TOOLBAR_PORTAL_HOST_NAME = 'AppKeyboardToolbar';
