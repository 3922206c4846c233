/*
 * Makes the styles of the event cards from the theme and the text size, and keeps the latest set
 * at module level so that a long list does not build one for each card. Each card asks through the
 * hook, which compares both inputs with those of the kept set and builds anew only on a
 * difference. Since the set is shared, nobody may change it in place.
 */
import { StyleSheet } from 'react-native';
import { getFontScale } from '#/platform/text/fontScale';
import { getLook, type TextAlignment } from '#/ui-kit/components/text/getLook';
import type { TextColorName, TextPreset } from '#/ui-kit/components/text/textStyles';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';

/**
 * The width at a text scale of 1. It grows with larger text, to 66 at 1.5, but does not shrink
 * with smaller text, so the impact bar of the same width still fits.
 */
const META_WIDTH = 44;
/** Larger figures would not fit beside each other. */
const LARGEST_SCALE_IN_COLUMNS = 1.3;

/**
 * Up to and including a scale of 1.3, the three figures stand beside each other in equal widths.
 */
const figureColumns = {
  figures: { flexDirection: 'row', gap: spacing[8] },
  figure: { flex: 1 },
} as const;
/**
 * Above that scale each figure has its own line, with label and value at opposite ends, and wraps
 * if they do not fit. Both sets have the same keys, so the card need not know which is in use.
 */
const figureLines = {
  figures: { gap: spacing[4] },
  figure: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: spacing[8] },
} as const;

const createStyles = (theme: UIKitTheme, fontScale: number) => {
  const { colors, radius, stroke } = theme;
  // Leaves the weight to the preset. The times need semiBold and therefore call getLook
  // themselves.
  const text = (preset: TextPreset, color?: TextColorName, align: TextAlignment = 'left') =>
    getLook(theme, preset, undefined, color, align).style;
  const alignments = (preset: TextPreset, color?: TextColorName) => ({
    left: text(preset, color),
    center: text(preset, color, 'center'),
    right: text(preset, color, 'right'),
  });
  // Both states share these measures. The passed card keeps its border width and only makes the
  // colour transparent, so a card does not change size when its event passes.
  const card = {
    flexDirection: 'row',
    gap: spacing[12],
    padding: spacing[12],
    borderWidth: stroke.xs,
    borderRadius: radius.md,
  } as const;
  // Digits of equal width keep the times of different cards in line.
  const time = { fontVariant: ['tabular-nums' as const] };
  // Events have English names, whichever way the app's own texts run.
  const ownDirection = { writingDirection: 'auto' as const };
  // Only plain style objects go through StyleSheet.create. Looks that are arrays or sets by
  // alignment are added beside them.
  return {
    ...StyleSheet.create({
      card: { ...card, borderColor: colors.stroke.secondary, backgroundColor: colors.surface.primary },
      expiredCard: { ...card, borderColor: 'transparent', backgroundColor: colors.surface.tonal.default },
      // As wide as the times are, so that all cards are divided at one place.
      meta: { width: META_WIDTH * Math.max(1, fontScale), gap: spacing[4] },
      country: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
      pressed: { opacity: 0.8 },
      muted: { opacity: 0.5 },
      divider: { width: stroke.xs, backgroundColor: colors.stroke.secondary },
      content: { flex: 1, justifyContent: 'space-between', gap: spacing[4] },
      ...(fontScale > LARGEST_SCALE_IN_COLUMNS ? figureLines : figureColumns),
    }),
    time: [getLook(theme, 'Label/SM', 'semiBold', undefined, 'left').style, time],
    expiredTime: [getLook(theme, 'Label/SM', 'semiBold', 'secondary', 'left').style, time],
    countryCode: text('Body/SM', 'secondary'),
    name: [text('Label/SM'), ownDirection],
    expiredName: [text('Label/SM', 'secondary'), ownDirection],
    label: alignments('Body/XS', 'secondary'),
    value: alignments('Label/XS'),
    expiredValue: alignments('Label/XS', 'secondary'),
  };
};

type EventCardStyles = ReturnType<typeof createStyles>;

/**
 * Holds one set, so cards with two themes on screen at once would make each other's set anew in
 * turn.
 */
let latest: { theme: UIKitTheme; fontScale: number; styles: EventCardStyles } | undefined;

/** All cards share one set, which is made anew only for another theme or text size. */
export const useEventCardStyles = (): EventCardStyles => {
  const theme = useUIKitTheme();
  const fontScale = getFontScale();
  // Before the first card there is no kept set, so the first comparison is already true and the
  // second is not reached. The theme is compared by identity: a new object with equal colours also
  // leads to a new set.
  if (latest?.theme !== theme || latest.fontScale !== fontScale)
    latest = { theme, fontScale, styles: createStyles(theme, fontScale) };
  return latest.styles;
};
