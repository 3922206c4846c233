/*
 * Builds the styles that the profit and margin figures share, from the theme that useTheme passes
 * in. The entries positive, negative and neutral set just a colour and are looked up by the status
 * of the figure, so their names are part of that contract.
 */
import type { TextStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';

/**
 * Digits of equal width keep a changing figure from jittering. It is typed apart because "as
 * const" below would make an inline array readonly.
 */
const TABULAR: TextStyle['fontVariant'] = ['tabular-nums'];

/** Of the two figures over the positions of an instrument. */
export const summaryStyles = ({ colors: { product, trend }, radius, stroke, typeface }: LegacyTheme) =>
  ({
    summary: {
      flexDirection: 'row',
      marginBottom: 24,
      paddingVertical: 16,
      borderRadius: radius.sm,
      backgroundColor: product.surface.secondary,
    },
    separator: { width: stroke.xs, backgroundColor: product.stroke.primary },
    stack: { flex: 1, alignItems: 'center', gap: 4, paddingHorizontal: 8 },
    amount: { ...typeface.label.l, fontVariant: TABULAR },
    positive: { color: trend.positive.default },
    negative: { color: trend.olderNegative },
    neutral: { color: product.text.strong },
    labelRow: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    label: { ...typeface.body.m, flexShrink: 1, textAlign: 'center', color: product.text.subdued },
  }) as const;
