/*
 * Draws the foot of the portfolio's list: a button for all positions or orders, with notes above
 * it when figures are stale or markets are closed. The model decides the title, the visibility and
 * the disabled state, and takes the press. As an observer, the footer redraws when a model value
 * it has read changes.
 */
import { observer } from 'mobx-react-lite';
import { Appearing } from '#/platform/animation/Appearing';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ClosedMarketBannerView } from '../../../components/ClosedMarketBannerView';
import { StaleFiguresView } from '../../../components/list-states/StaleFiguresView';
import type { TradesViewModel } from '../../../view-models/TradesViewModel';
import { portfolioScreenTestIds } from '../portfolioScreenTestIds';
import { ListEdgeView } from './ListEdgeView';

const { button, closedMarketBanner } = portfolioScreenTestIds.tradesView;

/** Closes all positions or cancels all orders, while there are any. */
export const TradesFooterComponent = observer(({ model }: { model: TradesViewModel }) => {
  const { localeStore } = useStores();
  const styles = useStyles();
  // Read once for both uses, so the banner shows exactly when the button is disabled.
  const areMarketsClosed = model.shouldDisableCloseAllForClosedMarkets;
  // Visibility goes to the wrapper as a prop, so the wrapper stays mounted while hidden and the
  // conditions for its children are still worked out.
  return (
    <Appearing isShown={model.isButtonVisible} style={styles.footer}>
      <ListEdgeView side="bottom" />
      {model.portfolio.isStale && <StaleFiguresView />}
      {areMarketsClosed && (
        <ClosedMarketBannerView
          testID={closedMarketBanner}
          label={localeStore.t('portfolioScreen.positions.closePositions.closedMarketBanner')}
        />
      )}
      <ButtonView
        testID={button}
        variant="tonal"
        size="lg"
        isFullWidth
        text={model.buttonTitle}
        disabled={areMarketsClosed}
        onPress={() => model.onCloseAllPress()}
      />
    </Appearing>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  footer: {
    gap: spacing[8],
    paddingHorizontal: spacing[16],
    paddingTop: spacing[4],
    paddingBottom: spacing[12],
    backgroundColor: colors.surface.primary,
  },
}));
