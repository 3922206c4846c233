/*
 * Draws one article as a pressable card: the time on top, then the title and the tags beside a
 * picture. The tags come from useTaggedSymbols, which follows the account's positions, so the card
 * redraws when its tags change. Tags and picture are each left out when there is nothing to show,
 * and without a picture the texts take the whole width.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { ArticleTextView } from '#/features/news/components/ArticleTextView';
import { newsTestIds } from '#/features/news/components/newsTestIds';
import { PublicationTimeView } from '#/features/news/components/PublicationTimeView';
import { sortNewsSymbolsByRelevance } from '#/features/news/logic/newsSymbols';
import type { NewsItem } from '#/network/bff/bffReplies';
import { Pressable } from '#/platform/controls/Pressable';
import { isPictureAddress } from '#/platform/pictures/isPictureAddress';
import { Picture } from '#/platform/pictures/Picture';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { PICTURE_SIZE } from './pictureSize';
import { useTaggedSymbols } from './useTaggedSymbols';
import { WidgetTaggedSymbolsListView } from './WidgetTaggedSymbolsListView';

/**
 * The item is passed back on a press, so a list can give the same function to all its cards.
 */
type WidgetNewsCardComponentProps = { item: NewsItem; onCardPress: (item: NewsItem) => void };

const testIds = newsTestIds.newsCard;

/** One article in the news widget. */
export const WidgetNewsCardComponent = observer(({ item, onCardPress }: WidgetNewsCardComponentProps) => {
  const styles = useStyles();
  // The sorting function comes from a module and is the same at each drawing. One written inline
  // would make the hook build its computed value anew every time.
  const taggedSymbols = useTaggedSymbols(item, sortNewsSymbolsByRelevance);
  return (
    <Pressable
      testID={testIds.touchable}
      accessibilityRole="button"
      onPress={() => onCardPress(item)}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <PublicationTimeView publishedAt={item.publishedAt} />
      <View style={styles.row}>
        <View style={styles.texts}>
          <ArticleTextView testID={testIds.title} preset="Label/SM" numberOfLines={3}>
            {item.title}
          </ArticleTextView>
          {taggedSymbols.length > 0 && <WidgetTaggedSymbolsListView taggedSymbols={taggedSymbols} />}
        </View>
        {isPictureAddress(item.image) && (
          <Picture testID={testIds.image} uri={item.image} style={styles.image} />
        )}
      </View>
    </Pressable>
  );
});

/**
 * The texts take what the picture leaves, so a long title wraps instead of pushing it out. The
 * picture has its size and a background before it has loaded, so the card does not jump.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  card: { gap: spacing[4] },
  pressed: { opacity: 0.7 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing[12] },
  texts: { flex: 1, gap: spacing[8] },
  image: {
    width: PICTURE_SIZE,
    height: PICTURE_SIZE,
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
}));
