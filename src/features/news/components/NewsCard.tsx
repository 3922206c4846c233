/*
 * Draws one article as a pressable card: its time on top, then the title beside an optional
 * picture, then the instruments that it mentions. It keeps no state, and the one thing a user can
 * do, a press anywhere on the card, goes to the caller.
 */
import { View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { isPictureAddress } from '#/platform/pictures/isPictureAddress';
import { Picture } from '#/platform/pictures/Picture';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { TaggedSymbol } from '../logic/newsSymbols';
import { ArticleTextView } from './ArticleTextView';
import { IMAGE_SIZE } from './newsCardMeasures';
import { newsTestIds } from './newsTestIds';
import { PublicationTimeView } from './PublicationTimeView';
import { TaggedSymbolsListView } from './TaggedSymbolsListView';

type NewsCardProps = {
  publishedAt: string;
  title: string;
  /**
   * Without an address that isPictureAddress accepts, no picture is mounted and the title takes
   * the whole row.
   */
  imageUri?: string;
  /**
   * May be left out; an empty array is fine too, as TaggedSymbolsListView then draws nothing.
   */
  taggedSymbols?: readonly TaggedSymbol[];
  onPress: () => void;
};

const testIds = newsTestIds.newsCard;

/** One article in a list. */
export const NewsCard = ({ publishedAt, title, imageUri, taggedSymbols, onPress }: NewsCardProps) => {
  const styles = useStyles();
  return (
    <Pressable
      testID={testIds.touchable}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <PublicationTimeView publishedAt={publishedAt} />
      <View style={styles.row}>
        <ArticleTextView testID={testIds.title} preset="Label/MD" style={styles.title}>
          {title}
        </ArticleTextView>
        {isPictureAddress(imageUri) && <Picture testID={testIds.image} uri={imageUri} style={styles.image} />}
      </View>
      {taggedSymbols && <TaggedSymbolsListView taggedSymbols={taggedSymbols} />}
    </Pressable>
  );
};

/**
 * The picture's square has a fixed side, which the placeholder in NewsLoadingView uses too, so
 * both take the same room.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  card: {
    gap: spacing[8],
    paddingVertical: spacing[16],
    borderBottomWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
  },
  pressed: { opacity: 0.6 },
  row: { flexDirection: 'row', gap: spacing[16] },
  title: { flex: 1 },
  image: {
    width: IMAGE_SIZE,
    height: IMAGE_SIZE,
    borderRadius: radius.xs,
    backgroundColor: colors.surface.tonal.default,
  },
}));
