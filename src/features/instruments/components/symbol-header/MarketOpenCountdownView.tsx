/*
 * Shows the time left until an instrument's next opening in an outlined pill. The symbol gives the
 * opening, the opening drives the countdown, and the formatted seconds go into a translated
 * sentence. The text shrinks to stay on one line.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { useCountdownTimer } from '../../hooks/useCountdownTimer';
import { useNextOpening } from '../../hooks/useNextOpening';
import { formatCountdownToHHMMss } from '../../logic/countdownTime';
import { badgeStyles } from './badgeStyles';

/** How long it is until a closed market opens. */
export const MarketOpenCountdownView = observer(({ symbol }: { symbol: string }) => {
  const { t } = useStores().localeStore;
  const { colors } = useUIKitTheme();
  const opening = useNextOpening(symbol);
  const seconds = useCountdownTimer(opening);
  // Decided by the opening and not by the seconds, which are 0 both without an opening and once it
  // is reached: the first shows '--', the second '0:00:00'.
  const time = opening ? formatCountdownToHHMMss(seconds) : '--';
  return (
    <View style={[badgeStyles.pill, { borderColor: colors.stroke.primary }]}>
      <TextView
        preset="Label/XXS"
        color="secondary"
        numberOfLines={1}
        adjustsFontSizeToFit
        minFontSize={6}
        style={badgeStyles.figure}
      >
        {t('instrumentScreen.header.card.marketOpenCountdown', { time })}
      </TextView>
    </View>
  );
});
