/*
 * Draws the button that closes or cancels the instrument's trades, under notes on stale figures
 * and a closed market. One flag, isCloseDisabled, both disables the button and brings up the
 * banner, so the reason is shown whenever the press is refused. The press handler is passed
 * without its object, so it must not depend on being called as a method.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useCountdownTimer } from '#/features/instruments/hooks/useCountdownTimer';
import { formatCountdownToHHMMss } from '#/features/instruments/logic/countdownTime';
import { useStrings } from '#/localisation/useStrings';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { spacing } from '#/ui-kit/tokens/layout';
import { ClosedMarketBannerView } from '../../components/ClosedMarketBannerView';
import { StaleFiguresView } from '../../components/list-states/StaleFiguresView';
import type { SymbolTradesViewModel } from '../../view-models/SymbolTradesViewModel';
import { symbolTradesTestIds } from './symbolTradesTestIds';

type Props = { viewModel: SymbolTradesViewModel };

/**
 * The countdown is a hook and cannot be called under a condition. In a component of its own it
 * runs only while the banner is mounted, and its updates redraw the banner alone.
 */
const ClosedMarketBanner = observer(({ viewModel }: Props) => {
  const { closePositions } = useStrings().portfolioScreen.positions;
  // The time left until trading opens becomes text first, and is then put into the translated
  // sentence as its value.
  const value = formatCountdownToHHMMss(useCountdownTimer(viewModel.tradingOpeningTime));
  return (
    <ClosedMarketBannerView
      testID={symbolTradesTestIds.closedMarketBanner}
      label={closePositions.closedMarketBannerWithCountdown({ value })}
    />
  );
});

/** The button that ends all trades of the instrument, and why it cannot while the market is closed. */
export const SymbolTradesFooterComponent = observer(({ viewModel }: Props) => (
  <View style={styles.footer}>
    {viewModel.portfolio.isStale && <StaleFiguresView />}
    {viewModel.isCloseDisabled && <ClosedMarketBanner viewModel={viewModel} />}
    <ButtonView
      testID={symbolTradesTestIds.button}
      variant="tonal"
      size="lg"
      isFullWidth
      text={viewModel.buttonTitle}
      disabled={viewModel.isCloseDisabled}
      onPress={viewModel.onCloseTrades}
    />
  </View>
));

const styles = StyleSheet.create({
  footer: { gap: spacing[12], padding: spacing[16] },
});
