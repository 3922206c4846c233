/*
 * Chooses the button below the tabs: update for the protections, close for the position, or none.
 * The choice rests on flags of the screen's model, while the two part view models decide whether
 * their button is disabled or loading and carry out the press. A closed market adds a banner with
 * a countdown above the close button.
 */
import { observer } from 'mobx-react-lite';
import { useCountdownTimer } from '#/features/instruments/hooks/useCountdownTimer';
import { useNextOpening } from '#/features/instruments/hooks/useNextOpening';
import { formatCountdownToHHMMss } from '#/features/instruments/logic/countdownTime';
import { ButtonBarView } from '#/features/order-entry/components/buttons/ButtonBarView';
import { ClosedMarketBannerView } from '#/features/portfolio/components/ClosedMarketBannerView';
import { useStrings } from '#/localisation/useStrings';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { ManageTradeButtonComponent } from '../../../components/layout/ManageTradeButtonComponent';
import type { AppManagePositionViewModel } from '../../../view-models/position/AppManagePositionViewModel';
import type { ClosePositionViewModel } from '../../../view-models/position/ClosePositionViewModel';
import type { PositionRiskTabViewModel } from '../../../view-models/position/PositionRiskTabViewModel';
import { managePositionTestIds as testIds } from '../managePositionTestIds';

/**
 * A component of its own, so that the ticking countdown renders the banner again and not the whole
 * footer.
 */
const ClosedMarketBanner = observer(({ symbol }: { symbol: string }) => {
  const { closedMarketBanner } = useStrings().managePositionScreen.closePositionTab;
  // The hooks for the strings, the countdown and the keyboard's height all run before the first
  // return, since React needs the same hooks in the same order at each render.
  const secondsLeft = useCountdownTimer(useNextOpening(symbol));
  // The field and its message need the room.
  if (useKeyboardHeight() > 0) return null;
  return (
    <ClosedMarketBannerView
      testID={testIds.closedMarketBanner}
      label={closedMarketBanner(formatCountdownToHHMMss(secondsLeft))}
    />
  );
});

const CloseButton = observer(({ closing }: { closing: ClosePositionViewModel }) => (
  <ManageTradeButtonComponent
    testID={testIds.closeButton}
    text={useStrings().managePositionScreen.closePositionTab.closePosition}
    variant="negative"
    disabled={closing.isClosePositionDisabled}
    loading={closing.isClosingPosition}
    onPress={() => {
      // The keyboard is sent away before the close begins, which also gives the banner its room
      // back.
      dismissKeyboard();
      closing.onClosePositionPress();
    }}
  />
));

/**
 * Takes its state from the risk view model alone, so the same button serves both the risk tab and
 * the expanded chart.
 */
const UpdateButton = observer(({ risk }: { risk: PositionRiskTabViewModel }) => (
  <ManageTradeButtonComponent
    testID={testIds.updateButton}
    text={useStrings().managePositionScreen.riskTab.submit}
    disabled={risk.isUpdatePositionButtonDisabled}
    loading={risk.isLoading}
    onPress={() => {
      // As with the close button, the keyboard goes first and the update follows.
      dismissKeyboard();
      risk.onUpdatePositionPress();
    }}
  />
));

/** The button of the selected tab. On an expanded chart only the protections can be changed. */
export const ManagePositionFooterComponent = observer(({ model }: { model: AppManagePositionViewModel }) => {
  const { closePositionViewModel: closing, positionRiskTabViewModel: risk, symbolName } = model;
  // Either one can be missing. No button is drawn until both are there, even if the selected tab
  // needs just one of them.
  if (!closing || !risk) return null;
  // This test comes before the one for the close button, so an expanded chart wins over the
  // selected tab. With the chart expanded while isClosePositionButtonVisible is true, the update
  // button is still the one shown.
  if (model.manageTradeChartViewModel.isChartExpanded || model.isUpdatePositionButtonVisible)
    return (
      <ButtonBarView>
        <UpdateButton risk={risk} />
      </ButtonBarView>
    );
  // With neither button called for, the bar itself is left out too, so no empty strip remains.
  if (!model.isClosePositionButtonVisible) return null;
  return (
    <ButtonBarView>
      {closing.isMarketClosedBannerVisible && <ClosedMarketBanner symbol={symbolName} />}
      <CloseButton closing={closing} />
    </ButtonBarView>
  );
});
