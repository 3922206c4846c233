/*
 * Draws the portfolio's top bar. At its start the screen title and the compact equity share one
 * space, each in a CollapsingPart, so that the collapse can trade one for the other. At its end
 * stand the bell, the history button and the profile button. headerActionsState governs only the
 * first two, so the profile button stays while they load.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { equityCardTestIds } from '#/features/account-summary/components/equityCardTestIds';
import { LinearGradient } from '#/platform/drawing/LinearGradient';
import { CollapsingPart } from '#/platform/scrolling/collapse/CollapsingPart';
import { getFontScale } from '#/platform/text/fontScale';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { type ContentState, ContentStateView } from '#/ui-kit/components/layout/ContentStateView';
import { HeaderIconGroupView } from '#/ui-kit/components/layout/HeaderIconGroupView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ProfileButtonComponent } from '../../../components/header/ProfileButtonComponent';
import { portfolioScreenTestIds } from '../portfolioScreenTestIds';
import { CompactEquityComponent } from './CompactEquityComponent';
import { HeaderActionsSkeletonView } from './HeaderActionsSkeletonView';

type EquityCardCollapsedComponentProps = {
  /** Of the bell and the history button. */
  headerActionsState: ContentState;
  /**
   * Not enough by itself: the bell also needs onPriceAlertCenterPress, so true without a handler
   * shows no button.
   */
  isVisibleNotificationBell?: boolean;
  /**
   * Called without the press event, as the arrow function around it passes nothing on.
   */
  onPriceAlertCenterPress?: () => void;
  /**
   * False unless given, so a caller that leaves it out gets no history button.
   */
  isVisibleHistory?: boolean;
  /**
   * Required even where the history button is hidden.
   */
  openHistory: () => void;
};

/** What passes beneath the bar fades at its lower edge. */
const GROUND_STOPS = [0, 0.7, 1] as const;
/**
 * Shared by both buttons, so that their lines are equally thick and their touch areas reach 8
 * units beyond the icon on each side.
 */
const ACTION = { strokeWidth: 1.5, hitSlop: 8 };

/** The bar that never moves. Its title gives way to the account's equity as the card scrolls away. */
export const EquityCardCollapsedComponent = observer(
  ({
    headerActionsState,
    isVisibleNotificationBell = false,
    onPriceAlertCenterPress,
    isVisibleHistory = false,
    openHistory,
  }: EquityCardCollapsedComponentProps) => {
    // When the equity card is hidden, the summary part is not rendered either, and the start of
    // the bar holds the title alone.
    const { accountSummaryViewModel, localeStore } = useStores();
    const { historyScreen, portfolioScreen, priceAlerts } = localeStore.strings;
    const styles = useStyles();
    return (
      <View testID={equityCardTestIds.container} style={styles.bar}>
        <LinearGradient colors={styles.ground} locations={GROUND_STOPS} style={StyleSheet.absoluteFill} />
        <View style={styles.start}>
          <CollapsingPart part="title">
            <TextView
              testID={portfolioScreenTestIds.title}
              preset="Heading/MD"
              accessibilityRole="header"
              numberOfLines={1}
              adjustsFontSizeToFit
              style={styles.title}
            >
              {portfolioScreen.name}
            </TextView>
          </CollapsingPart>
          {!accountSummaryViewModel.shouldHideEquityCard && (
            <CollapsingPart part="summary" style={styles.summary}>
              <CompactEquityComponent />
            </CollapsingPart>
          )}
        </View>
        <HeaderIconGroupView>
          <ContentStateView state={headerActionsState} loadingContent={<HeaderActionsSkeletonView />}>
            {isVisibleNotificationBell && onPriceAlertCenterPress && (
              <IconView
                {...ACTION}
                testID={portfolioScreenTestIds.priceAlertsButton}
                icon="Bell"
                accessibilityLabel={priceAlerts.priceAlertWidget.priceAlerts}
                onPress={() => onPriceAlertCenterPress()}
              />
            )}
            {isVisibleHistory && (
              <IconView
                {...ACTION}
                testID={portfolioScreenTestIds.historyButton}
                icon="History"
                accessibilityLabel={historyScreen.name}
                onPress={() => openHistory()}
              />
            )}
          </ContentStateView>
          <ProfileButtonComponent />
        </HeaderIconGroupView>
      </View>
    );
  },
);

/**
 * The ground ends in the surface colour with 00 appended as its alpha, which needs a six-digit hex
 * colour; with GROUND_STOPS it is solid down to 70 percent of the height and fades over the rest.
 * The start is at least 48 high and grows with large fonts: a scale of 1.5 gives 72, while 0.8
 * still gives 48. The summary lies over the title without taking up room, and since its bottom
 * moves as far as its top, it shifts down by spacing[4] at an unchanged height.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    paddingHorizontal: spacing[16],
  },
  ground: [colors.surface.primary, colors.surface.primary, `${colors.surface.primary}00`] as const,
  start: { flex: 1, minHeight: 48 * Math.max(getFontScale(), 1), justifyContent: 'center' },
  title: { fontSize: 28, lineHeight: 40 },
  // Its two lines fill the bar, so it reaches a little into the free space below.
  summary: { ...StyleSheet.absoluteFill, top: spacing[4], bottom: -spacing[4], justifyContent: 'center' },
}));
