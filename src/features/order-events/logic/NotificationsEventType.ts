/** The kind of a pushed event. The texts are stored with the user's notifications, so they never change. */
export const NotificationsEventType = {
  MarginCall: 'ProtoOrvoMarginCallEvent',
  Order: 'ProtoOrvoOrderEvent',
} as const;
export type NotificationsEventType = (typeof NotificationsEventType)[keyof typeof NotificationsEventType];
