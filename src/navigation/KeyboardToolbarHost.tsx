import { PortalHost } from '@gorhom/portal';
import { KEYBOARD_TOOLBAR_PORTAL_HOST_NAME } from '#/platform/keyboard/keyboardToolbarHostName';

/** Shows the toolbars of keyboards over all screens. Its parent ends at the window's bottom. */
export const KeyboardToolbarHost = () => <PortalHost name={KEYBOARD_TOOLBAR_PORTAL_HOST_NAME} />;
