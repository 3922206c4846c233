/*
 * Names the elements of the notification screens for tests. The ids of the two screens are fixed
 * trees made by buildTestIds, while those of a card are computed from the id of its notification.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const notificationScreenTestIds = buildTestIds('notificationScreen', {
  header: true,
  unauthEmptyView: true,
  offlineView: true,
  errorView: true,
  notificationList: { flatList: true, emptyView: true },
  notificationCard: { activationModal: { name: true, content: true } },
});

export const notificationSettingsTestIds = buildTestIds('notificationSettings', {
  header: true,
  trading: { name: true },
  marginCall: { name: true },
  stopOut: { name: true },
});

/** The parts of one card, which begin with the id of its notification. */
export const getCardTestIds = ({ id }: { id: string }) => {
  const card = `${id}.notificationCard`;
  // For id "7" the badge is "7.notificationCard.svg-button.badge": NotificationIconView adds the
  // same ".badge" to the testID it is given, so the two must change together.
  return {
    card,
    icon: `${card}.svg-button`,
    badge: `${card}.svg-button.badge`,
    header: `${card}.header`,
    timestamp: `${card}.header.timestamp`,
    description: `${card}.description`,
    highlighted: `${card}.description.highlighted`,
    button: `${card}.button`,
  };
};
