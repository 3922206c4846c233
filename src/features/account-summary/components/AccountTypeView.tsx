/*
 * Draws the account type as an active chip for a demo account and as an outlined pill for any
 * other, which includes an account whose `isDemo` is left out.
 */
import { View } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Text } from '#/platform/text/Text';
import { ChipView } from '#/ui-kit/components/chips/ChipView';

/**
 * Without a `type` the pill is still drawn, only empty.
 */
type AccountTypeViewProps = { type?: string; isDemo?: boolean; testID?: string };

/** Says whether the money is real. A demo account stands out. */
export const AccountTypeView = ({ type, isDemo, testID }: AccountTypeViewProps) => {
  const { styles } = useTheme(stylesCreator);
  return isDemo ? (
    <ChipView
      preset="active"
      size="Small"
      label={type}
      disabled={false}
      testID={testID}
      style={styles.chip}
    />
  ) : (
    <View testID={testID} style={styles.pill}>
      <Text style={styles.label}>{type}</Text>
    </View>
  );
};

/**
 * `lineHeight` must follow the spread to override the typeface's own. With the padding it makes 16
 * + 2 × 3 = 22, borders not counted.
 */
const stylesCreator = ({ colors: { product }, radius, stroke, typefaces }: LegacyTheme) =>
  ({
    chip: { alignSelf: 'auto' },
    pill: {
      paddingHorizontal: 8,
      paddingVertical: 3,
      borderWidth: stroke.xs,
      borderColor: product.stroke.primary,
      borderRadius: radius.pill,
    },
    label: { ...typefaces.label.xxs, lineHeight: 16, color: product.text.primary },
  }) as const;
