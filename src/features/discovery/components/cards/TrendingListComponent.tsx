/*
 * Turns the request state of a list into one of five views: placeholders, a maintenance notice, an
 * error with a retry, an empty notice or the strip of cards. The look is settled first and yields
 * the card parts, the gap and the size, which placeholders and real cards share. Whatever the
 * state, the view sits in a box as high as one card, so what lies below does not jump when the
 * state changes.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { TrendingMaintenanceView } from '#/features/watchlists/components/TrendingMaintenanceView';
import { useStores } from '#/root/useStores';
import { Late } from '#/ui-kit/components/layout/Late';
import { spacing } from '#/ui-kit/tokens/layout';
import type { ChartsPreviewViewModel } from '../../view-models/ChartsPreviewViewModel';
import { CardStripView } from './CardStripView';
import { ListNoticeView } from './ListNoticeView';
import { MoreCardView } from './MoreCardView';
import type { SymbolChartsTestIds } from './symbolChartsTestIds';
import {
  CARD_LOOKS,
  type CardAnalytics,
  type CardLook,
  TrendingCardComponent,
} from './TrendingCardComponent';

export type TrendingListComponentProps = {
  testIds: SymbolChartsTestIds;
  /**
   * Narrowed to the members used here, so a plain object will do in place of the whole view model.
   */
  chartsPreviewViewModel: Pick<
    ChartsPreviewViewModel,
    'getRequestState' | 'hasMore' | 'key' | 'onRefresh' | 'visibleSymbols'
  >;
  /**
   * The link at the end needs both this and hasMore; if either is missing, the strip gets no
   * footer.
   */
  onMorePress?: () => void;
  /** Without it, the flags choose. */
  look?: CardLook;
  analytics: CardAnalytics;
};

/**
 * Four square cards with their gaps take 4 * 120 + 3 * 8 = 504 at scale 1; what goes beyond the
 * row is clipped.
 */
const PLACEHOLDERS = [0, 1, 2, 3];

/** A row of instruments as cards, or what there is to say in its place. It is equally high in all states. */
export const TrendingListComponent = observer(
  ({ testIds, chartsPreviewViewModel, onMorePress, analytics, ...props }: TrendingListComponentProps) => {
    const { featureFlagsStore, localeStore } = useStores();
    const { strings, t } = localeStore;
    const isSquare = featureFlagsStore.get('DISCOVER_SCREEN_CHARTS_UPLIFT_2026_03').payload;
    // A look from the caller wins over the flag.
    const look = props.look ?? (isSquare ? 'square' : 'row');
    const { Frame, Figures, gap, getSize } = CARD_LOOKS[look];
    const size = getSize();
    const { getRequestState: state, hasMore, onRefresh, visibleSymbols } = chartsPreviewViewModel;

    const renderState = () => {
      switch (state) {
        // No bid and a market that is not closed make both looks draw blanks, not dashes, and
        // without points the chart is a wave.
        case 'loading':
          return (
            <Late
              render={() => (
                <View aria-hidden style={[styles.placeholders, { gap }]}>
                  {PLACEHOLDERS.map((index) => (
                    <Frame key={index} marketStatus="market-stale">
                      <Figures isTradingClosed={false} />
                    </Frame>
                  ))}
                </View>
              )}
            />
          );
        // Unlike the plain error below, this one is not given onRefresh.
        case 'api-error':
          return <TrendingMaintenanceView testIds={testIds.maintenanceView} />;
        case 'error':
          return (
            <ListNoticeView
              testID={testIds.error}
              text={t('discoverScreen.categorySymbolsList.error.message')}
              button={{ text: t('discoverScreen.categorySymbolsList.error.button'), onPress: onRefresh }}
            />
          );
        case 'empty':
          return (
            <ListNoticeView
              testID={testIds.empty}
              text={strings.discoverScreen.trending.emptySymbolList.description}
            />
          );
        // Takes success and any state without a case of its own. Cards get their look by name and
        // find the parts in CARD_LOOKS themselves, so a new price is not drawn from here.
        default:
          return (
            <CardStripView
              // Another list begins at its first card. One that was read again stays where it is, maybe under a finger.
              key={chartsPreviewViewModel.key}
              testID={testIds.list}
              names={visibleSymbols}
              cardSize={size}
              gap={gap}
              renderCard={(name) => (
                <TrendingCardComponent
                  name={name}
                  look={look}
                  testID={`${testIds.card}.${name}`}
                  {...analytics}
                />
              )}
              footer={hasMore && onMorePress && <MoreCardView testID={testIds.more} onPress={onMorePress} />}
            />
          );
      }
    };
    // The height already contains the card scale and grows with the texts up to 1.5.
    return <View style={{ height: size.height }}>{renderState()}</View>;
  },
);

const styles = StyleSheet.create({
  placeholders: { flexDirection: 'row', overflow: 'hidden', paddingHorizontal: spacing[16] },
});
