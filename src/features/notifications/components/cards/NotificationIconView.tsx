/*
 * Draws the round icon of one notification: a coloured circle that holds the icon or a spinner,
 * with a small dot at its corner while the notification is unread. The type picks the shape
 * through getIcon and both colours through the `looks` table in the styles.
 */
import { View } from 'react-native';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { NotificationType } from '../../logic/getNotificationType';
import { getIcon } from '../getIcon';

type NotificationIconViewProps = {
  type: NotificationType;
  isRead: boolean;
  /** Shows a spinner in place of the icon. */
  isLoading: boolean;
  testID: string;
};

const ICON_SIZE = 20;

export const NotificationIconView = ({ type, isRead, isLoading, testID }: NotificationIconViewProps) => {
  const styles = useStyles();
  const Icon = getIcon(type);
  // `ground` fills the circle and `tint` colours icon and spinner alike, so the colours stay put
  // when loading starts or ends.
  const { ground, tint } = styles.looks[type];
  return (
    <View testID={testID} style={[styles.circle, { backgroundColor: ground }]}>
      {isLoading ? (
        <SpinnerView size={ICON_SIZE} color={tint} />
      ) : (
        <Icon width={ICON_SIZE} fill="transparent" fillSecondary={tint} />
      )}
      {!isRead && <View testID={`${testID}.badge`} style={styles.dot} />}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => {
  const { accent, brand, primary, tonal } = colors.surface;
  const { icon } = colors;
  const good = { ground: accent.green.subtler, tint: icon.positive.default };
  const bad = { ground: accent.red.subtler, tint: icon.negative.default };
  // `satisfies` makes a type without a look fail to compile. getIcon gives no such warning,
  // because its last line takes whatever type is left, so a new type has to be considered there by
  // hand.
  return {
    looks: {
      STOP_LOSS: good,
      TAKE_PROFIT: good,
      ORDER_EXECUTION: good,
      UNRECOGNIZED: good,
      STOP_OUT: { ground: tonal.bold, tint: icon.primary },
      ORDER_REJECTION: bad,
      MARGIN_CALL: bad,
    } satisfies Record<NotificationType, object>,
    circle: {
      width: spacing[32],
      height: spacing[32],
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: radius.pill,
    },
    dot: {
      position: 'absolute',
      top: -1,
      end: -1,
      width: 10,
      height: 10,
      borderRadius: radius.pill,
      borderWidth: stroke.xs,
      borderColor: primary,
      backgroundColor: brand.default,
    },
  };
});
