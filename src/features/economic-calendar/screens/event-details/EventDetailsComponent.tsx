/*
 * Lays out the details of an event as one list. The related symbols are its rows; the date, the
 * card, the description and the heading of the symbols form the list's header. Both parts read the
 * same view model, which also holds whether the description is expanded and handles the press that
 * changes it.
 */
import type { ListRenderItem } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { MarketSymbolsHeaderView } from '#/features/instruments/components/MarketSymbolsHeaderView';
import { SymbolsListView } from '#/features/instruments/components/SymbolsListView';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { EconomicCalendarEventCardView } from '../../components/event-card/EconomicCalendarEventCardView';
import type { EconomicCalendarEventDetailsScreenViewModel } from '../../view-models/EconomicCalendarEventDetailsScreenViewModel';
import { ExpandableHtmlView } from './ExpandableHtmlView';
import { eventDetailsTestIds } from './eventDetailsTestIds';
import { RelatedSymbolRowComponent } from './RelatedSymbolRowComponent';

type Props = { viewModel: EconomicCalendarEventDetailsScreenViewModel };

/**
 * An observer of its own, so that a change to what it alone reads, such as the expanded
 * description, does not make EventDetailsComponent render too.
 */
const EventHeader = observer(({ viewModel }: Props) => {
  const styles = useStyles();
  const { t } = useStores().localeStore;
  const { isDescriptionExpanded } = viewModel;
  // The end of the toggle's translation key depends on the state: an expanded description asks for
  // "showLess", a collapsed one for "showMore". The heading is left out when there are no symbols,
  // because it would have no rows to introduce.
  return (
    <>
      <View style={styles.event}>
        <TextView preset="Label/SM" accessibilityRole="header">
          {viewModel.eventDateTitle}
        </TextView>
        <EconomicCalendarEventCardView event={viewModel.eventCardData} state={viewModel.eventCardState} />
        <ExpandableHtmlView
          html={viewModel.eventDescription}
          isExpanded={isDescriptionExpanded}
          toggleTitle={t(
            `economicCalendarScreen.eventDetails.descriptionToggle.${isDescriptionExpanded ? 'showLess' : 'showMore'}`,
          )}
          onTogglePress={viewModel.onDescriptionTogglePress}
        />
      </View>
      {viewModel.symbols.length > 0 && (
        <View testID={eventDetailsTestIds.relatedSymbols.container} style={styles.symbols}>
          <TextView preset="Subheading/SM" accessibilityRole="header" style={styles.title}>
            {t('economicCalendarScreen.eventDetails.relatedSymbols')}
          </TextView>
          <MarketSymbolsHeaderView />
        </View>
      )}
    </>
  );
});

/**
 * Defined outside the component, so that the list gets the same function at each render. Each item
 * is just the name of a symbol, and the row takes everything else from that.
 */
const renderSymbol: ListRenderItem<string> = ({ item }) => <RelatedSymbolRowComponent name={item} />;

/** All that is known of the event, and the instruments that it may move. */
export const EventDetailsComponent = observer(({ viewModel }: Props) => {
  const styles = useStyles();
  return (
    <SymbolsListView
      names={viewModel.symbols}
      content={viewModel}
      renderItem={renderSymbol}
      ListHeaderComponent={<EventHeader viewModel={viewModel} />}
      contentContainerStyle={styles.content}
    />
  );
});

/**
 * The event block is padded on all sides, but the symbols block only above and below. The title
 * therefore brings its own padding at the sides, while the header of the symbols can use the full
 * width.
 */
const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  content: { paddingBottom: safePaddings.paddingBottom + spacing[24] },
  event: { gap: spacing[16], padding: spacing[16] },
  symbols: { gap: spacing[12], paddingTop: spacing[8], paddingBottom: spacing[12] },
  title: { paddingHorizontal: spacing[16] },
}));
