/*
 * Puts a title above its children without a view around them, so they take part directly in the
 * layout of the parent. The header role lets screen readers jump from title to title.
 */
import type { PropsWithChildren } from 'react';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Text } from '#/platform/text/Text';

export const DebugSection = ({ title, children }: PropsWithChildren<{ title: string }>) => {
  const { styles } = useTheme(stylesCreator);
  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {children}
    </>
  );
};

const stylesCreator = ({ colors, typeface }: LegacyTheme) => ({
  title: {
    ...typeface.label.l,
    fontSize: 16,
    marginTop: 12,
    marginBottom: 8,
    color: colors.product.text.strong,
  },
});
