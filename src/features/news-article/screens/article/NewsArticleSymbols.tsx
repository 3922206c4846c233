/*
 * Shows the instruments of an article as a row of cards that scrolls sideways. The view model
 * decides between three states: two placeholder cards while the list of instruments loads, one
 * card for each instrument found, or nothing at all. The cards share one press handler, which
 * reports the press and then opens the instrument.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, View } from 'react-native';
import { InSightWhileFocused } from '#/features/instruments/components/InSightWhileFocused';
import { InstrumentSwitchSymbolCard } from '#/features/instruments/components/InstrumentSwitchSymbolCard';
import { InstrumentSwitchSymbolCardLoader } from '#/features/instruments/components/InstrumentSwitchSymbolCardLoader';
import { useStrings } from '#/localisation/useStrings';
import { useInstrumentNavigation } from '#/navigation/useInstrumentNavigation';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import {
  ARTICLE_SCREEN,
  NEWS_JOURNEY,
  type NewsArticleViewModel,
} from '../../view-models/NewsArticleViewModel';
import { articleTestIds as testIds } from './articleTestIds';

/**
 * mlInstanceId may be undefined but is not optional, so a caller cannot leave it out unnoticed.
 */
type NewsArticleSymbolsProps = { model: NewsArticleViewModel; mlInstanceId: string | undefined };

/** The instruments that the article mentions, each with its live price and the way to its screen. */
export const NewsArticleSymbols = observer(({ model, mlInstanceId }: NewsArticleSymbolsProps) => {
  const styles = useStyles();
  const { symbolsMentioned } = useStrings().discoverScreen.news.articleModal;
  const { dispatchInstrumentNavigation } = useInstrumentNavigation();
  const { isWaitingForSymbols, mentionedSymbols } = model;
  // An empty list alone is no reason to hide: it is empty during the wait as well, and the
  // placeholders would then never appear.
  if (!isWaitingForSymbols && mentionedSymbols.length === 0) return null;

  const open = (symbol: ProtoOrvoSymbol) => {
    model.trackSymbolPress(symbol);
    // The location and the journey are the constants that the view model uses in its own events,
    // which keeps the names the same on both sides.
    dispatchInstrumentNavigation({
      symbolId: symbol.name,
      entryType: 'markets',
      location: ARTICLE_SCREEN,
      mlInstanceId,
      journey: NEWS_JOURNEY,
      isModal: false,
    });
  };
  return (
    <View style={styles.section}>
      <TextView testID={testIds.cardsTitle} preset="Label/SM" color="secondary" accessibilityRole="header">
        {symbolsMentioned}
      </TextView>
      <ScrollView
        {...sidewaysRow}
        testID={testIds.cards}
        style={styles.row}
        contentContainerStyle={styles.cards}
      >
        <InSightWhileFocused>
          {isWaitingForSymbols ? (
            <>
              <InstrumentSwitchSymbolCardLoader />
              <InstrumentSwitchSymbolCardLoader />
            </>
          ) : (
            mentionedSymbols.map((symbol, index) => (
              <InstrumentSwitchSymbolCard
                key={symbol.name}
                symbol={symbol}
                index={index}
                onItemPressed={open}
                containerStyle={styles.card}
              />
            ))
          )}
        </InSightWhileFocused>
      </ScrollView>
    </View>
  );
});

/**
 * The negative margin cancels the padding of the page, and the padding inside the row puts the
 * first card back in line with the text: -16 + 16 = 0 if spacing[16] is 16. The two have to change
 * together with the padding in NewsArticle. With marginEnd at 0, the gap alone sets the cards
 * apart.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  section: { gap: spacing[12] },
  // The cards scroll to the edges of the screen.
  row: { marginHorizontal: -spacing[16] },
  cards: { gap: spacing[8], paddingHorizontal: spacing[16] },
  card: { marginEnd: 0 },
}));
