/*
 * Shows the account's type badge, group and name with a switch icon, all inside one button that
 * reports presses through `onPress`. It holds no state: the account's details come in as props,
 * and the styles are built from the legacy theme.
 */
import { View } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { Text } from '#/platform/text/Text';
import { AccountTypeView } from '../../AccountTypeView';
import { AccountSwitchSVG } from '../../equityCardIcons';

type AccountInfoViewProps = {
  type?: string;
  isDemo?: boolean;
  group?: string;
  name?: string;
  onPress?: () => void;
  /** For the badge. */
  testID?: string;
};

/** Names the account in use, and leads to the others. */
export const AccountInfoView = ({ type, isDemo, group, name, onPress, testID }: AccountInfoViewProps) => {
  const { styles, theme } = useTheme(stylesCreator);
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        hitSlop={10}
        onPress={onPress}
        style={({ pressed }) => [styles.area, pressed && styles.pressed]}
      >
        <AccountTypeView type={type} isDemo={isDemo} testID={testID} />
        <Text style={styles.text}>{group}</Text>
        <Text numberOfLines={1} style={[styles.text, styles.name]}>
          {name}
        </Text>
        <AccountSwitchSVG width={14} height={14} stroke={theme.colors.product.icon.primary} />
      </Pressable>
    </View>
  );
};

/**
 * Of the two texts only the name may shrink. `name` comes after `text` in the style array, so its
 * flexShrink of 1 replaces the 0, and a long name is cut to one line while the group stays whole.
 * The outer row keeps the button as wide as its content instead of stretching it across the card.
 */
const stylesCreator = ({ colors: { product }, typefaces }: LegacyTheme) =>
  ({
    row: { flexDirection: 'row' },
    area: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
    pressed: { opacity: 0.6 },
    text: { ...typefaces.label.xxs, flexShrink: 0, color: product.text.secondary },
    name: { flexShrink: 1 },
  }) as const;
