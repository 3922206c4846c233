/*
 * Draws one pressable row with a label, the name of the chosen language and an arrow. It keeps no
 * state: the parent supplies the texts and decides what a press does. The arrow points left in
 * right-to-left layouts, towards the end of the line.
 */
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { Text } from '#/platform/text/Text';
import { testIds } from '#/test-ids/testIds';
import { IconView } from '#/ui-kit/components/icons/IconView';

const { languageSettings, languageSettingsArrow } = testIds.tradingSettingsScreen.options;

type LanguageSettingViewProps = { label: string; languageName: string; onPress: () => void };

export const LanguageSettingView = ({ label, languageName, onPress }: LanguageSettingViewProps) => {
  const { styles } = useTheme(stylesCreator);
  return (
    <Pressable
      testID={languageSettings}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Text testID={`${languageSettings}.label`} style={styles.label}>
        {label}
      </Text>
      <Text testID={`${languageSettings}.selected`} style={styles.language}>
        {languageName}
      </Text>
      <IconView
        testID={languageSettingsArrow}
        icon={isRTL ? 'ArrowLeft' : 'ArrowRight'}
        tint={styles.iconColor}
      />
    </Pressable>
  );
};

/**
 * The label's flex of 1 pushes the language and the arrow to the far end. The entry iconColor is a
 * bare colour for the icon's tint, not a style. The const assertion keeps values such as 'row'
 * literal, as style types demand.
 */
const stylesCreator = ({ colors: { product }, typeface }: LegacyTheme) =>
  ({
    row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 56 },
    label: { ...typeface.label.m, flex: 1, color: product.text.strong },
    language: { ...typeface.body.m, color: product.text.subdued },
    iconColor: product.text.strong,
    pressed: { opacity: 0.4 },
  }) as const;
