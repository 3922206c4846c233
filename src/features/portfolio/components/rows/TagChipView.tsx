import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { radius, spacing, stroke } from '#/ui-kit/tokens/layout';

/** A protection or a lifetime of a trade. The text is its own pill, which saves a long list a view for each tag. */
export const TagChipView = memo(({ tag, style }: { tag: string; style?: StyleProp<TextStyle> }) => {
  const { colors } = useUIKitTheme();
  if (!tag) return null;
  return (
    <TextView
      preset="Body/XXS"
      color="secondary"
      numberOfLines={1}
      style={[styles.chip, { borderColor: colors.stroke.primary }, style]}
    >
      {tag}
    </TextView>
  );
});

const styles = StyleSheet.create({
  chip: {
    maxWidth: '100%',
    paddingHorizontal: spacing[4],
    borderWidth: stroke.xs,
    borderRadius: radius.pill,
  },
});
