/*
 * Draws the order options with the older theme and icons. Both icon and colour are looked up by
 * the option's tone alone, so a neutral option gets the plus here. A press is reported by the
 * index in the options, as in the newer rows.
 */
import { View } from 'react-native';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { PlusIconRoundedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { Text } from '#/platform/text/Text';
import type { OrderOptionsModalViewModel } from '../../../view-models/OrderOptionsModalViewModel';
import { orderOptionsTestIds } from '../orderOptionsTestIds';

type OrderOptionsProps = Pick<OrderOptionsModalViewModel, 'options' | 'onItemPress'>;

/**
 * Made once for the module: an icon component created during a render would be a new type each
 * time, and React would mount it anew.
 */
const ICONS = {
  buy: createLegacyIcon('TrendUp'),
  sell: createLegacyIcon('TrendDown'),
  neutral: PlusIconRoundedSVG,
};

/** The rows of the older sheet. */
export const OrderOptions = ({ options, onItemPress }: OrderOptionsProps) => {
  const { styles, theme } = useTheme(stylesCreator);
  const { brand, text } = theme.colors.product;
  // Has the same keys as ICONS. A further tone needs an entry in both.
  const colors = { buy: brand.success, sell: brand.destructive, neutral: text.primary };
  // Returns a bare array with no view around it, so the parent lays the rows out and each one
  // needs its key.
  return options.map(({ key, tone, description }, index) => {
    const Icon = ICONS[tone];
    return (
      <Pressable
        key={key}
        testID={orderOptionsTestIds[key]}
        accessibilityRole="button"
        onPress={() => onItemPress(index)}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <View style={styles.badge}>
          <Icon width={16} height={16} fill={colors[tone]} />
        </View>
        <Text style={styles.text}>{description}</Text>
      </Pressable>
    );
  });
};

/**
 * The const assertion keeps values such as 'row' and 'center' as literals, which the style types
 * ask for; as plain strings they would not fit.
 */
const stylesCreator = ({ colors: { product }, typeface }: LegacyTheme) =>
  ({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
    pressed: { opacity: 0.4 },
    badge: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 32,
      height: 32,
      borderRadius: 16,
      backgroundColor: product.surface.tonal.default,
    },
    text: {
      ...typeface.label.m,
      flexShrink: 1,
      textAlign: 'left',
      color: product.button.text.subdued,
    },
  }) as const;
