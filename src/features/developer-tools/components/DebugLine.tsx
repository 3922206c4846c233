/*
 * Draws a label and its value as one text, so that both wrap together and share the limit of
 * numberOfLines. Nothing is put between them, so a label has to bring its own blank at the end.
 */
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Text } from '#/platform/text/Text';

type DebugLineProps = { label?: string; value: string | undefined; numberOfLines?: number };

export const DebugLine = ({ label, value, numberOfLines }: DebugLineProps) => {
  const { styles } = useTheme(stylesCreator);
  return (
    <Text numberOfLines={numberOfLines} style={styles.line}>
      <Text style={styles.label}>{label}</Text>
      {value}
    </Text>
  );
};

const stylesCreator = ({ colors, typeface }: LegacyTheme) => ({
  line: { ...typeface.body.s, marginBottom: 8, color: colors.product.text.secondary },
  label: { ...typeface.label.s, color: colors.product.text.strong },
});
