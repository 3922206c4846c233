/*
 * Draws the pressable card that order and position records share. The top row holds the symbol
 * with its badge and, if given, the time; the bottom row holds the figures passed as children,
 * then the id with its label. The caller supplies the test ids, so each kind of record keeps its
 * own.
 */
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { SymbolBadgeView } from './SymbolBadgeView';

/**
 * An empty badgeLabel means no badge, which SymbolBadgeView sees to, and without a time that text
 * is left out. Their test ids are required all the same.
 */
type HistoryCardViewProps = PropsWithChildren<{
  symbol: string;
  badgeLabel: string;
  time?: string;
  idLabel: string;
  id: string;
  testIds: { container: string; symbol: string; badge: string; time: string; idLabel: string; id: string };
  onPress: () => void;
}>;

/** The frame of a record: its instrument above, its figures below, and its id where there is room. */
export const HistoryCardView = ({
  symbol,
  badgeLabel,
  time,
  idLabel,
  id,
  testIds,
  onPress,
  children,
}: HistoryCardViewProps) => {
  const styles = useStyles();
  return (
    <Pressable
      testID={testIds.container}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <View style={styles.top}>
        <SymbolBadgeView
          symbol={symbol}
          badgeLabel={badgeLabel}
          symbolTestID={testIds.symbol}
          badgeTestID={testIds.badge}
        />
        {time && (
          <TextView
            testID={testIds.time}
            preset="Body/SM"
            color="secondary"
            numberOfLines={1}
            style={styles.time}
          >
            {time}
          </TextView>
        )}
      </View>
      <View style={styles.bottom}>
        {children}
        <View style={styles.id}>
          <TextView testID={testIds.idLabel} preset="Body/SM" color="secondary">
            {idLabel}
          </TextView>
          <TextView testID={testIds.id} preset="Body/SM" numberOfLines={1} style={styles.idText}>
            {id}
          </TextView>
        </View>
      </View>
    </Pressable>
  );
};

/**
 * bottom wraps, and id grows over what is left of its line with its content pushed to the end. The
 * id thus stands at the far end beside short figures and drops to a line of its own below wide
 * ones, where maxWidth and the shrinking idText cut a long id to the card's width. The time runs
 * left to right in every layout, so its parts keep their order.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  card: {
    gap: spacing[8],
    padding: spacing[12],
    borderRadius: radius.xs,
    backgroundColor: colors.surface.tonal.default,
  },
  pressed: { opacity: 0.8 },
  top: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  time: { writingDirection: 'ltr' },
  bottom: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: spacing[8] },
  id: {
    flexGrow: 1,
    maxWidth: '100%',
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: spacing[4],
  },
  idText: { flexShrink: 1 },
}));
