/** How the notifications are reported, as a screen and as the place of what is pressed there. */
export const NOTIFICATIONS_LOCATION = 'Notifications - Main';
