/*
 * Lays out a small button that changes the trade side, a wide one that trades, and the trade
 * shield. The model holds the side, and both buttons are drawn from it: the wide one in the colour
 * of the current side, the small one in that of the side it would turn to. A press goes to the
 * model, which gives back the new side and text. A tap on the disabled trade button is caught by
 * the view around it and has its own handler.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { TradeShieldView } from '#/features/order-entry/components/buttons/TradeShieldView';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { DisabledTapHandlerView } from '#/ui-kit/components/layout/DisabledTapHandlerView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ChartFullScreenViewModel } from '../../view-models/ChartFullScreenViewModel';
import { chartFullScreenTestIds as testIds } from './chartFullScreenTestIds';

/** The button that trades, and beside it the one that turns it to the other side. */
export const TradeSideFooterComponent = observer(({ viewModel }: { viewModel: ChartFullScreenViewModel }) => {
  const styles = useStyles();
  const { instrumentScreen, tradingScreen } = useStrings();
  // With buy as the side, the small button shows a falling trend, takes the sell colour, is
  // labelled with the sell text and calls the handler for down. With sell each of these is the
  // other way round, so they must change together.
  const { isTradeSideBuy: isBuy, isTradeSideButtonDisabled: isDisabled } = viewModel;
  // Disabled and loading are separate: the first greys both buttons and stops their presses, the
  // second puts a spinner in place of the text and marks the button as busy.
  const { isTradeSideButtonLoading: isLoading, tradeSideText } = viewModel;
  const { buy, sell } = instrumentScreen.tradeButtons;
  // Spoken before the other side's name, since the small button has an icon and no text.
  const { side } = tradingScreen.orderEntry.marginRequired.marginRequiredModal.labels;
  // Disabled wins over the side. For an enabled buy, the trade button asks with true and gets the
  // buy colours, while the small one asks with false and gets those of sell.
  const getLook = (isBuyLook: boolean) => styles[isDisabled ? 'disabled' : isBuyLook ? 'buy' : 'sell'];
  const color = isDisabled ? styles.disabledText : styles.text;
  return (
    <View testID={testIds.footer} style={styles.row}>
      <Pressable
        testID={isBuy ? testIds.trendDownIconSVG : testIds.trendUpIconSVG}
        accessibilityRole="button"
        accessibilityLabel={`${side}: ${isBuy ? sell : buy}`}
        accessibilityState={{ disabled: isDisabled }}
        disabled={isDisabled}
        onPress={isBuy ? viewModel.onTrendDownButtonPress : viewModel.onTrendUpButtonPress}
        style={({ pressed }) => [
          styles.direction,
          { backgroundColor: getLook(!isBuy)[pressed ? 'pressed' : 'color'] },
        ]}
      >
        <IconView icon={isBuy ? 'TrendDown' : 'TrendUp'} size={24} tint={color} />
      </Pressable>
      <DisabledTapHandlerView
        disabled={isDisabled}
        busy={isLoading}
        onPress={viewModel.onDisabledPress}
        style={styles.rest}
      >
        <Pressable
          testID={testIds.tradeSideButton}
          accessibilityRole="button"
          accessibilityLabel={tradeSideText}
          accessibilityState={{ disabled: isDisabled, busy: isLoading }}
          disabled={isDisabled}
          onPress={viewModel.onTradeSideButtonPress}
          style={({ pressed }) => [
            styles.trade,
            { backgroundColor: getLook(isBuy)[pressed ? 'pressed' : 'color'] },
          ]}
        >
          {isLoading ? (
            <SpinnerView size={26} color={color} />
          ) : (
            <TextView testID={testIds.tradeSideText} preset="Label/MD" style={{ color }}>
              {tradeSideText}
            </TextView>
          )}
        </Pressable>
      </DisabledTapHandlerView>
      <TradeShieldView />
    </View>
  );
});

/**
 * Holds plain colours besides styles, for the text, the icon and the spinner. Buy, sell and
 * disabled must keep the same two keys, because the buttons pick a look first and then its normal
 * or pressed colour. For disabled both are equal, so a press changes nothing.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => {
  const { surface, text } = colors;
  // Without the const assertion the alignments would widen to string and no longer fit the style
  // types.
  const button = { alignItems: 'center', justifyContent: 'center', borderRadius: radius.sm } as const;
  return {
    row: { flexDirection: 'row', gap: spacing[8], margin: spacing[16] },
    direction: { ...button, width: 48, height: 48 },
    rest: { flex: 1 },
    trade: { ...button, minHeight: 48 },
    buy: { color: surface.fixed.positive.default, pressed: surface.fixed.positive.bold },
    sell: { color: surface.fixed.negative.default, pressed: surface.fixed.negative.bold },
    disabled: { color: surface.disabled, pressed: surface.disabled },
    text: text.fixed.inverse.primary,
    disabledText: text.disabled,
  };
});
