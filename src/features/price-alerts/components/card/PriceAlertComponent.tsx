/*
 * Shows a short list of price alerts for one symbol inside the interactive card, along with an
 * education tip and the dialogs for removing alerts. `usePriceAlertsViewModel` supplies the
 * alerts, the loading and error flags and the handlers; this component turns them into the card's
 * props. During the first load a skeleton stands in for the rows, unless an error takes the body.
 * Retry, creating, removing and tab changes go back to the same model, whose observed values then
 * render the card anew.
 */
import { observer } from 'mobx-react-lite';
import type { RefObject } from 'react';
import { type ScrollViewInstance, View } from 'react-native';
import { RegisterEducationComponent } from '#/features/education/components/RegisterEducationComponent';
import { EducationStates } from '#/features/education/logic/EducationStates';
import { SkeletonListView } from '#/legacy-ui/components/sections/SkeletonListView';
import { useStrings } from '#/localisation/useStrings';
import { useHasBeenWhole } from '#/platform/animation/useHasBeenWhole';
import { useStores } from '#/root/useStores';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { PriceAlertTab } from '../../logic/PriceAlertTab';
import { InteractiveListCardComponent } from '../InteractiveListCardComponent';
import { PriceAlertListView } from '../list/PriceAlertListView';
import { priceAlertTestIds } from '../list/priceAlertTestIds';
import { RemoveAllButtonView } from '../list/RemoveAllButtonView';
import { RemovePriceAlertsDialogs } from '../list/RemovePriceAlertsDialogs';
import { usePriceAlertsViewModel } from '../list/usePriceAlertsViewModel';
import { usePriceAlertTabs } from '../list/usePriceAlertTabs';

type PriceAlertComponentProps = {
  /** In the form that the account trades. */
  symbol: string;
  /** What holds the card. A tip that points at it scrolls there. */
  scrollRef: RefObject<ScrollViewInstance | null>;
  /** What stands above may still change its height. */
  isMoving: boolean;
};

const testIds = priceAlertTestIds.priceAlertWidget;
/**
 * Limits the rows and nothing else: with 8 alerts in the tab 5 are shown, while the conditions for
 * the link and the remove button still look at all 8.
 */
const MOST_ROWS = 5;

/** The first price alerts of an instrument, on its screen. */
export const PriceAlertComponent = observer(({ symbol, scrollRef, isMoving }: PriceAlertComponentProps) => {
  const styles = useStyles();
  const { educationViewModel } = useStores();
  const { educationTooltip, emptyState, failedToLoad, priceAlertWidget } = useStrings().priceAlerts;
  const model = usePriceAlertsViewModel(symbol);
  const tabs = usePriceAlertTabs(model);
  // Measures the block without its outer margins. The slider wants a window's width, so the
  // margins are added back below; until a width is known it gets undefined.
  const [room, onLayout] = useComponentSize();
  const { currentTabAlerts, hasError, isInitialLoading, selectedTab } = model;
  // Told when the first load is over; its result decides whether the card glides to a new height
  // or takes it at once.
  const isGliding = useHasBeenWhole(!isInitialLoading);
  // The list is also empty while it first loads, so the empty state waits for the end of that
  // load; otherwise it would cover the skeleton. The tip waits until nothing above is moving,
  // since it points at the card's place on the screen. Removing all is offered from two alerts on:
  // with one there is no such button. The link depends on the number of alerts and not on the
  // error, so it can stand above a failed state.
  return (
    <View onLayout={onLayout} style={styles.block}>
      <RegisterEducationComponent
        state={EducationStates.PRICE_ALERT_VIEW_WIDGET}
        tooltip={{
          strings: educationTooltip.priceAlertWidget,
          tongueSide: 'bottom',
          tooltipAlignment: 'center',
          testId: testIds.tip,
        }}
        shouldTrigger={!isMoving && model.shouldTriggerPriceAlertViewWidgetEducation}
        onReadyToShow={educationViewModel.onPriceAlertCreatedSuccessfully}
        scrollRef={scrollRef}
      >
        <InteractiveListCardComponent
          title={priceAlertWidget.priceAlerts}
          customTextViewAll={priceAlertWidget.viewAll}
          hideViewAll={currentTabAlerts.length === 0}
          onPressViewAll={model.onViewAllPress}
          tabs={tabs}
          selectedTab={selectedTab}
          isGliding={isGliding}
          isHideTabs={!model.showTriggeredAlerts}
          onSelectTab={model.onTabChange}
          sliderProps={{ windowWidth: room?.width ? room.width + styles.margins : undefined }}
          error={{
            isActiveState: hasError,
            title: failedToLoad.title,
            buttonTitle: failedToLoad.button,
            onPressButton: model.onRetry,
          }}
          empty={{
            isActiveState: !isInitialLoading && currentTabAlerts.length === 0,
            title:
              selectedTab === PriceAlertTab.Pending
                ? emptyState.noPendingAlertsTitle
                : emptyState.noActiveAlertsTitle,
            buttonTitle: emptyState.createPriceAlert,
            onPressButton: model.onCreatePriceAlertPress,
          }}
        >
          {isInitialLoading ? (
            <View testID={testIds.loadingContainer} style={styles.skeleton}>
              <SkeletonListView count={3} keyPrefix="priceAlertsSkeleton" height={32} />
            </View>
          ) : (
            <View>
              <PriceAlertListView
                testID={testIds.contentContainer}
                alerts={currentTabAlerts.slice(0, MOST_ROWS)}
                model={model}
              />
              {currentTabAlerts.length > 1 && <RemoveAllButtonView onPress={model.onRemoveAllPress} />}
            </View>
          )}
        </InteractiveListCardComponent>
      </RegisterEducationComponent>
      <RemovePriceAlertsDialogs dialogViewModel={model.dialogViewModel} />
    </View>
  );
});

/**
 * `margins` is a number, not a style: the sum of the block's left and right margins. Change it
 * together with `marginHorizontal`, or the slider is given the wrong width.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  block: { marginHorizontal: spacing[16], marginBottom: spacing[16] },
  margins: 2 * spacing[16],
  skeleton: { gap: spacing[12] },
}));
