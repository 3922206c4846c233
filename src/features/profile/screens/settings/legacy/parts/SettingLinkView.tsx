/*
 * Draws a settings row that is a single line of pressable text, and leaves the action to the
 * parent.
 */
import { TextTouchable } from '#/legacy-ui/components/buttons/TextTouchable';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';

export const SettingLinkView = ({ text, onPress }: { text: string; onPress: () => void }) => {
  const { styles } = useTheme(stylesCreator);
  return <TextTouchable text={text} onPress={onPress} containerStyle={styles.row} textStyles={styles.text} />;
};

/**
 * A minimum height, not a fixed one, so that larger text can make the row grow.
 */
const stylesCreator = ({ colors: { product }, typeface }: LegacyTheme) =>
  ({
    row: { justifyContent: 'center', minHeight: 56 },
    text: { ...typeface.label.m, color: product.text.strong },
  }) as const;
