import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { TextTouchable } from '#/legacy-ui/components/buttons/TextTouchable';
import { TooltipRoundedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';

type TextWithTooltipViewProps = {
  title: string;
  onTooltipPress: () => void;
  /** Puts the icon before the title. */
  reverseOrder?: boolean;
  /** For a title that opens and closes something below it. */
  isExpanded?: boolean;
  iconColor?: string;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A title with an icon that promises an explanation. Both lead to it. */
export const TextWithTooltipView = ({
  title,
  onTooltipPress,
  reverseOrder = false,
  isExpanded,
  iconColor,
  textStyle,
  style,
  testID = '',
}: TextWithTooltipViewProps) => {
  const { theme, styles } = useTheme(stylesCreator);
  return (
    <View style={[styles.row, reverseOrder && styles.reversed, style]}>
      <TextTouchable
        testID={`${testID}.touchable`}
        text={title}
        isExpanded={isExpanded}
        onPress={onTooltipPress}
        containerStyle={styles.touchable}
        textStyles={[styles.title, textStyle]}
      />
      {/* The title does the same and has a name. */}
      <SvgButton
        testID={`${testID}.icon`}
        aria-hidden
        tabIndex={-1}
        Icon={TooltipRoundedSVG}
        width={16}
        fillSecondary={iconColor ?? theme.colors.product.text.strong}
        onPress={onTooltipPress}
      />
    </View>
  );
};

const stylesCreator = ({ colors, typeface }: LegacyTheme) =>
  ({
    row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    reversed: { flexDirection: 'row-reverse', justifyContent: 'flex-end' },
    touchable: { flexShrink: 1 },
    title: { ...typeface.body.m, color: colors.product.text.subdued },
  }) as const;
