/*
 * Turns a symbol into its next opening, the opening into seconds left, and the seconds into a
 * label and a formatted time. The seconds decide what is shown: a skeleton at zero or below, one
 * label above the two-day limit and another up to and including it, and a striking colour strictly
 * below the fifteen-minute limit.
 */
import { observer } from 'mobx-react-lite';
import { Platform, type TextStyle, View } from 'react-native';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { changeTextDirection } from '#/localisation/logic/changeTextDirection';
import { useStrings } from '#/localisation/useStrings';
import { isRTL } from '#/platform/language/layoutDirection';
import { Text } from '#/platform/text/Text';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { useCountdownTimer } from '../hooks/useCountdownTimer';
import { useNextOpening } from '../hooks/useNextOpening';
import { fifteenMinutesInSeconds, getFormattedCountdownTime, twoDaysInSeconds } from '../logic/countdownTime';

/**
 * Used for the skeleton and as the least height of the strip, so that little or nothing moves when
 * one replaces the other.
 */
const HEIGHT = Platform.OS === 'ios' ? 22 : 25;
/**
 * Digits of equal width keep the pill from twitching as the seconds run.
 */
const TABULAR: TextStyle['fontVariant'] = ['tabular-nums'];

/** Tells when a closed market opens again. Its screen takes it away once the market is open. */
export const MarketOpenCountdown = observer(
  ({ symbol = '', testID = '' }: { symbol?: string; testID?: string }) => {
    const styles = useStyles();
    const { title, opens, opensOn } = useStrings().tradingScreen.marketOpenCountdown;
    const opening = useNextOpening(symbol);
    // All hooks stand above the early return, since React needs the same hooks on every drawing.
    const seconds = useCountdownTimer(opening);
    // The component does not remove itself at zero, so the skeleton fills the place until its
    // screen does.
    if (seconds <= 0) return <SkeletonView width="50%" height={HEIGHT} style={styles.skeleton} />;

    // Kept apart from the label, because in a right-to-left layout only the time goes through
    // `changeTextDirection`.
    const time = getFormattedCountdownTime(seconds, opening);
    return (
      <View testID={`${testID}.countdownContainer`} style={styles.strip}>
        <Text testID={`${testID}.title`} numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <View style={styles.pill}>
          <Text numberOfLines={1} style={styles.text}>
            <Text testID={`${testID}.label`}>
              {seconds > twoDaysInSeconds ? `${opensOn} ` : `${opens}: `}
            </Text>
            <Text testID={`${testID}.timer`} style={seconds < fifteenMinutesInSeconds && styles.soon}>
              {isRTL ? changeTextDirection(time, 'ltr') : time}
            </Text>
          </Text>
        </View>
      </View>
    );
  },
);

/**
 * Only the title may shrink, so a long one is cut short before the countdown in the pill is.
 */
const useStyles = makeLegacyStyles(
  ({ theme: { colors, typeface, radius } }) =>
    ({
      strip: {
        minHeight: HEIGHT,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 8,
      },
      title: { ...typeface.body.s, flexShrink: 1, color: colors.product.text.subdued },
      pill: {
        paddingHorizontal: 8,
        paddingVertical: 2,
        borderRadius: radius.pill,
        backgroundColor: colors.product.surface.tonal.default,
      },
      text: { ...typeface.label.s, color: colors.product.text.strong, fontVariant: TABULAR },
      soon: { color: colors.product.button.destructive.default },
      skeleton: { alignSelf: 'center', borderRadius: radius.pill },
    }) as const,
);
