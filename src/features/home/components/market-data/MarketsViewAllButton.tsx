/*
 * Draws a pressable row with a label at its start and an arrow at its end, which points left where
 * the layout runs from right to left. The label joins a translated phrase to the given name, and
 * the caller decides where a press leads.
 */
import { observer } from 'mobx-react-lite';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { Text } from '#/platform/text/Text';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { lowercaseNonAcronym } from '../../logic/lowercaseNonAcronym';

type MarketsViewAllButtonProps = { name: string; onPress: () => void; testID: string };

/** Leads from the first instruments of a category to all of them. */
export const MarketsViewAllButton = observer(({ name, onPress, testID }: MarketsViewAllButtonProps) => {
  // The locale goes along with the name, since the rules of lower case differ between languages:
  // Turkish makes a dotless ı of I.
  const { locale, strings } = useStores().localeStore;
  const { styles, theme } = useTheme(stylesCreator);
  return (
    <Pressable
      testID={testID}
      accessibilityRole="link"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Text numberOfLines={1} ellipsizeMode="tail" style={styles.text}>
        {`${strings.common.buttons.viewAll} ${lowercaseNonAcronym(name, locale)}`}
      </Text>
      <IconView
        icon={isRTL ? 'ArrowLeft' : 'ArrowRight'}
        size={20}
        tint={theme.colors.product.text.subdued}
      />
    </Pressable>
  );
});

/**
 * Kept outside the component, so that useTheme gets the same function at each drawing. The text
 * may shrink, so a long name ends in an ellipsis instead of pushing the arrow out.
 */
const stylesCreator = ({ colors: { product }, stroke, typeface }: LegacyTheme) =>
  ({
    row: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 8,
      borderBottomWidth: stroke.xs,
      borderBottomColor: product.stroke.primary,
    },
    pressed: { opacity: 0.6 },
    text: { ...typeface.title.m, flexShrink: 1, lineHeight: 24, color: product.text.strong },
  }) as const;
