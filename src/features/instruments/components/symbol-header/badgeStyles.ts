import { StyleSheet } from 'react-native';
import { radius, spacing, stroke } from '#/ui-kit/tokens/layout';

/** Of the countdown and the daily movement. They are equally high, so the name stays put when the market opens. */
export const badgeStyles = StyleSheet.create({
  pill: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[4],
    minHeight: 18,
    maxWidth: '100%',
    paddingHorizontal: spacing[8],
    borderWidth: stroke.xs,
    borderColor: 'transparent',
    borderRadius: radius.pill,
  },
  figure: { fontVariant: ['tabular-nums'] },
});
