/*
 * Shows a caption above a running countdown to the next opening of a symbol's market. The symbol
 * goes to useNextOpening, what that gives drives useCountdownTimer, and the seconds left are
 * formatted as hours, minutes and seconds while rendering. The box around the two lines is styled
 * by the caller.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useCountdownTimer } from '#/features/instruments/hooks/useCountdownTimer';
import { useNextOpening } from '#/features/instruments/hooks/useNextOpening';
import { formatCountdownToHHMMss } from '#/features/instruments/logic/countdownTime';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';

type MarketOpensInViewProps = { symbol?: string; style: StyleProp<ViewStyle>; testID: string };

export const MarketOpensInView = observer(({ symbol, style, testID }: MarketOpensInViewProps) => {
  const { marketOpensIn } = useStrings().portfolioScreen.closeModals.labels;
  const secondsLeft = useCountdownTimer(useNextOpening(symbol));
  return (
    <View testID={testID} style={style}>
      <TextView preset="Body/MD" color="secondary" align="center">
        {marketOpensIn}
      </TextView>
      <TextView preset="Heading/LG" align="center" style={styles.time}>
        {formatCountdownToHHMMss(secondsLeft)}
      </TextView>
    </View>
  );
});

/**
 * Digits of equal width keep the centred time from shifting sideways as it ticks.
 */
const styles = StyleSheet.create({ time: { fontVariant: ['tabular-nums'] } });
