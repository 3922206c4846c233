/*
 * Draws a notification as a row with an icon, title, time, account and text, and for a margin call
 * a deposit button below. Kind, words and time are worked out from the event on each render;
 * whether it is being opened comes from the model. Both presses go to model.begin, which is told
 * the aim, 'trade' or 'deposit'. As an observer, the card draws again when an observable that it
 * has read changes.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { formatDateTime } from '#/localisation/logic/timeFormats';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { getEventTime } from '../../logic/getEventTime';
import { getNotificationType } from '../../logic/getNotificationType';
import type { NotificationListItem } from '../../stores/notificationState';
import { describeNotification } from '../../view-models/describeNotification';
import type { NotificationsViewModel } from '../../view-models/NotificationsViewModel';
import { getCardTestIds } from '../notificationTestIds';
import { NotificationIconView } from './NotificationIconView';
import { NotificationTextView } from './NotificationTextView';

type NotificationCardProps = { notification: NotificationListItem; model: NotificationsViewModel };

/** One notification. Its button stands beside the part that opens its trade, so that screen readers reach both. */
export const NotificationCard = observer(({ notification, model }: NotificationCardProps) => {
  const styles = useStyles();
  // The stores go whole to describeNotification, which runs during this render, so observables
  // that it reads there are tracked for this card too.
  const stores = useStores();
  const { button, cardHeader } = stores.localeStore.strings.notificationScreen.notificationCard;
  const { event, isRead } = notification;
  const testIds = getCardTestIds(notification);
  const type = getNotificationType(event);
  // The title goes to the header. Whatever else is returned is spread into NotificationTextView,
  // so a field added there becomes a prop of that view.
  const { title, ...text } = describeNotification(event, stores);
  // Can be missing. The text is then empty, but its element stays, so the account keeps its place
  // at the far end of the line.
  const time = getEventTime(event);
  // Used twice: as the busy state for screen readers and as the loading state of the icon.
  const isOpening = model.isOpening(notification);
  return (
    <View style={[styles.card, !isRead && styles.unread]}>
      <Pressable
        testID={testIds.card}
        accessibilityRole="button"
        accessibilityState={{ busy: isOpening }}
        onPress={() => model.begin({ notification, aim: 'trade' })}
        style={({ pressed }) => [styles.main, pressed && styles.pressed]}
      >
        <NotificationIconView type={type} isRead={isRead} isLoading={isOpening} testID={testIds.icon} />
        <View style={styles.texts}>
          <View testID={testIds.header}>
            <TextView preset="Label/SM">{title}</TextView>
            <View style={styles.details}>
              <TextView testID={testIds.timestamp} preset="Body/XS" color="secondary" style={styles.time}>
                {time ? formatDateTime(time, stores.localeStore) : ''}
              </TextView>
              <TextView preset="Body/XS" color="secondary">
                {cardHeader.account(model.getLogin(notification))}
              </TextView>
            </View>
          </View>
          <NotificationTextView {...text} testID={testIds.description} />
        </View>
      </Pressable>
      {type === 'MARGIN_CALL' && (
        <ButtonView
          testID={testIds.button}
          size="sm"
          text={button}
          onPress={() => model.begin({ notification, aim: 'deposit' })}
          style={styles.button}
        />
      )}
    </View>
  );
});

/**
 * The card itself has no top padding: main brings it, so that the pressable part reaches the upper
 * edge. The time is fixed to left-to-right, which keeps the parts of the date in order in a
 * right-to-left layout. The button's marginStart adds up main's side padding, spacing[32] for the
 * icon and main's gap, so it starts where the texts do; change these measures together.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  card: {
    paddingBottom: spacing[16],
    borderBottomWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
  },
  unread: { backgroundColor: colors.surface.secondary },
  main: {
    flexDirection: 'row',
    gap: spacing[12],
    paddingTop: spacing[16],
    paddingHorizontal: spacing[16],
  },
  pressed: { opacity: 0.7 },
  texts: { flex: 1, gap: spacing[8] },
  details: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: spacing[8] },
  time: { writingDirection: 'ltr' },
  // Below the texts.
  button: {
    alignSelf: 'flex-start',
    marginTop: spacing[12],
    marginStart: spacing[16] + spacing[32] + spacing[12],
  },
}));
