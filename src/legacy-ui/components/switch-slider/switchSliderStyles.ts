/*
 * Holds the measures, colours and styles that both slider views share, so that they look alike.
 * One hook styles the track with its thumb and the other the contents of a segment; both also
 * carry plain colours, which the views pick or blend themselves.
 */
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** To which part of its size a title shrinks before it is cut. */
export const SMALLEST_TITLE = 0.6;
export const ICON_SIZE = 16;
/**
 * Opacity of an icon that is disabled or away from the thumb.
 */
export const FADED = 0.5;

const LARGEST_COUNT = 99;

/**
 * 99 is written as it is, and 100 becomes '99+', so the badge stays narrow.
 */
export const writeCount = (count: number): string =>
  count > LARGEST_COUNT ? `${LARGEST_COUNT}+` : String(count);

/**
 * The thumb is pinned to the starting edge, so its translation equals its offset from there.
 */
export const useTrackStyles = makeStyles(({ theme: { colors, radius } }) => ({
  disabledColor: colors.surface.disabled,
  container: { alignItems: 'center' },
  track: { borderRadius: 10, backgroundColor: colors.surface.tonal.default, cursor: 'pointer' },
  thumb: { position: 'absolute', start: 0, borderRadius: radius.sm },
  // Touches belong to the track. Keys and screen readers press the segments.
  cells: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    start: 0,
    end: 0,
    flexDirection: 'row',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  segment: { justifyContent: 'center', borderRadius: radius.sm },
}));

/**
 * The badge colours list the chosen one first, as the views expect. The count is written from left
 * to right so that the plus of '99+' stays behind the number in mirrored layouts.
 */
export const useSegmentStyles = makeStyles(({ theme: { colors, radius, spacing, typeface } }) => ({
  disabledColors: { chosen: colors.text.secondary, other: colors.text.disabled },
  badgeColors: [colors.surface.brand.default, colors.neutral[700]],
  cell: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[4],
    paddingHorizontal: spacing[4],
  },
  icon: { width: spacing[32], alignItems: 'center' },
  title: { flexShrink: 1, ...typeface.label.xs, textAlign: 'center', textTransform: 'capitalize' },
  badge: {
    minWidth: spacing[16],
    height: spacing[16],
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing[4],
    borderRadius: radius.sm,
  },
  count: {
    ...typeface.label.xxs,
    lineHeight: spacing[12],
    writingDirection: 'ltr',
    color: colors.text.fixed.inverse.primary,
  },
}));
