/*
 * Shows the notifications of the view model as a scrolling list of cards, or an empty view when
 * there are none. As an observer it renders again when the model's observable list changes, and
 * each card gets the same model to act on.
 */
import { FlashList, type ListRenderItem } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { useStrings } from '#/localisation/useStrings';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { recycledRows } from '#/platform/scrolling/recycledRows';
import { useKeptPlace } from '#/platform/scrolling/useKeptPlace';
import { WhileLaidOut } from '#/platform/scrolling/WhileLaidOut';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { NotificationListItem } from '../../stores/notificationState';
import type { NotificationsViewModel } from '../../view-models/NotificationsViewModel';
import { NotificationsEmptyView } from '../NotificationsEmptyView';
import { notificationScreenTestIds } from '../notificationTestIds';
import { NotificationCard } from './NotificationCard';

const testIds = notificationScreenTestIds.notificationList;

/**
 * The id is the row's identity for FlashList, so two notifications in the list must not share one.
 */
const getKey = ({ id }: NotificationListItem): string => id;

/** The latest first. One that arrives while the list is in sight moves no other, and stands above them. */
export const NotificationList = observer(({ model }: { model: NotificationsViewModel }) => {
  const styles = useStyles();
  const { title, subtitle } = useStrings().notificationScreen.emptyNotification;
  // This and the other hooks stand above the early return for an empty list, since React needs the
  // same hooks in the same order on every render.
  const place = useKeptPlace<NotificationListItem>(undefined);
  // The function stays the same until the model changes, so a render of the list alone does not
  // give FlashList a new row renderer.
  const renderItem = useCallback<ListRenderItem<NotificationListItem>>(
    ({ item }) => <NotificationCard notification={item} model={model} />,
    [model],
  );
  if (model.notifications.length === 0) {
    return <NotificationsEmptyView testID={testIds.emptyView} title={title} subtitle={subtitle} />;
  }
  return (
    <WhileLaidOut>
      <FlashList
        {...keyboardScrolling}
        {...recycledRows}
        {...place}
        testID={testIds.flatList}
        data={model.notifications}
        renderItem={renderItem}
        keyExtractor={getKey}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      />
    </WhileLaidOut>
  );
});

const useStyles = makeStyles(({ safePaddings }) => ({
  content: { paddingBottom: safePaddings.paddingBottom },
}));
