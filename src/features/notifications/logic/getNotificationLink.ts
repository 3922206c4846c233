import type { PushNotification } from './PushNotification';

/** Where a tap on the message leads, if anywhere. */
export const getNotificationLink = ({ data }: PushNotification): string | undefined => {
  const link = data?.deeplink;
  return link?.trim() ? link : undefined;
};
