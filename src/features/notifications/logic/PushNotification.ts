/** A message that a server has pushed to this device. */
export type PushNotification = {
  id: string;
  title?: string;
  body?: string;
  /** `deeplink` is where a tap leads, `alert_id` the price alert that has fired. */
  data?: Readonly<Record<string, string>>;
};
