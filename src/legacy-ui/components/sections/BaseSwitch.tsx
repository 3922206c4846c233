/*
 * Draws a row with an optional title and a switch in the theme's colours. It keeps no state: a
 * press reports the wanted value to the owner, and the switch shows whatever value comes back as a
 * prop. Assistive technology gets the title as the switch's name unless another one is given.
 */
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Switch } from '#/platform/controls/Switch';
import { testProps } from '#/platform/controls/testProps';
import { isIos26 } from '#/platform/device/isIos26';
import { Text } from '#/platform/text/Text';

type BaseSwitchProps = {
  /**
   * Spelled differently from the testID of the neighbouring components. The title and the switch
   * add their own endings to it.
   */
  testId?: string;
  title?: string;
  /** Names a switch that has no title. */
  accessibilityLabel?: string;
  value?: boolean;
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
  numberOfLines?: number;
  adjustsFontSizeToFit?: boolean;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
};

/**
 * The label's default reads the title, so the title has to stand before it in this list.
 */
export const BaseSwitch = ({
  testId = '',
  title,
  accessibilityLabel = title,
  value = false,
  onValueChange,
  disabled = false,
  numberOfLines = 1,
  adjustsFontSizeToFit = false,
  textStyle,
  style,
}: BaseSwitchProps) => {
  const { styles, theme } = useTheme(stylesCreator);
  const { product, surface } = theme.colors;
  return (
    <View {...testProps(testId)} style={[styles.row, style]}>
      {!!title && (
        <Text
          {...testProps(testId && `${testId}.title`)}
          numberOfLines={numberOfLines}
          adjustsFontSizeToFit={adjustsFontSizeToFit}
          style={[styles.title, textStyle]}
        >
          {title}
        </Text>
      )}
      <Switch
        testID={testId && `${testId}.switch`}
        value={value}
        onValueChange={onValueChange}
        disabled={disabled}
        trackColor={{ true: surface.fixed.brand.default, false: product.forms.border.default }}
        thumbColor={surface.fixed.primary}
        accessible
        accessibilityRole="switch"
        accessibilityLabel={accessibilityLabel}
        accessibilityState={{ checked: value, disabled }}
        accessibilityValue={{ text: value ? '1' : '0' }}
        style={styles.switch}
      />
    </View>
  );
};

/**
 * The line height has to follow the spread typeface, or the typeface's own would win. The title
 * grows and shrinks, which pushes the switch to the end of the row and lets a long title give way
 * to it.
 */
const stylesCreator = ({ colors, typeface }: LegacyTheme) =>
  ({
    row: { flexDirection: 'row', alignItems: 'center', paddingEnd: isIos26() ? 12 : 0 },
    title: {
      flexGrow: 1,
      flexShrink: 1,
      ...typeface.label.m,
      lineHeight: 16,
      // Room for descenders, which the short line would clip.
      paddingVertical: 2,
      marginEnd: 8,
      color: colors.product.text.strong,
    },
    // An iPhone's stands at the top of its row by itself.
    switch: { alignSelf: 'center' },
  }) as const;
