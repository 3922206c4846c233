/*
 * Draws a notice card with a coloured edge, an optional icon, texts and an optional small button.
 * The outer view carries the background and shadow, an inner one clips the edge to the rounded
 * corners, and a wrapping row inside it holds the rest. The styles depend on the theme and on the
 * user's font scale.
 */
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';
import { getFontScale } from '#/platform/text/fontScale';
import { Text } from '#/platform/text/Text';
import { BaseButton } from '../buttons/BaseButton';
import type { LegacyIcon, LegacyIconProps } from '../icons/LegacyIcon';

type BaseCardProps = {
  testID?: string;
  Icon?: LegacyIcon;
  /**
   * Spread over the card's own icon props, except for the style, which is merged so that the
   * margin beside the icon survives unless it is overridden.
   */
  iconProps?: LegacyIconProps;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  /** The button needs both its text and its action. */
  buttonText?: string;
  onButtonPress?: () => void;
  /** For the coloured edge, whose colour is its background. */
  borderStyles?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

/**
 * The width at a font scale of 1 from which the texts start before they grow. At 1.4 it is 210, so
 * larger text makes the button wrap earlier.
 */
const SMALLEST_TEXT_WIDTH = 150;

export const BaseCard = ({
  testID = '',
  Icon,
  iconProps,
  title,
  titleStyle,
  description,
  descriptionStyle,
  buttonText,
  onButtonPress,
  borderStyles,
  containerStyle,
}: BaseCardProps) => {
  const { styles } = useTheme(stylesCreator);
  // Gives the props for a part's test ID, such as "notice.title" for a card called "notice".
  const getPart = (name: string) => testProps(testID && `${testID}.${name}`);
  // Two nested views are needed because an iPhone cuts off the shadow of a view that hides its
  // overflow. Joining them would lose either the shadow or the rounded edge.
  return (
    <View {...testProps(testID)} style={[styles.card, containerStyle]}>
      <View style={styles.clip}>
        <View {...getPart('leftBorder')} style={[styles.edge, borderStyles]} />
        <View style={styles.content}>
          {Icon && <Icon {...getPart('icon')} {...iconProps} style={[styles.icon, iconProps?.style]} />}
          <View style={styles.texts}>
            <Text {...getPart('title')} style={[styles.title, titleStyle]}>
              {title}
            </Text>
            {!!description && (
              <Text {...getPart('description')} style={[styles.description, descriptionStyle]}>
                {description}
              </Text>
            )}
          </View>
          {!!buttonText && onButtonPress && (
            <View style={styles.button}>
              <BaseButton
                testID={testID && `${testID}.button`}
                buttonSize="Small"
                text={buttonText}
                onPress={onButtonPress}
              />
            </View>
          )}
        </View>
      </View>
    </View>
  );
};

/**
 * A dark theme gets a background of its own and no shadow. In the row, an icon of 24 with its
 * margin of 18 and texts of 150 take 192 points. If 300 are free, a button of up to 108 with its
 * padding stays beside them, and a wider one wraps, where the automatic margin keeps it at the
 * end. The maximum width stops texts at a large font scale from growing past the row.
 */
const stylesCreator = ({ dark, colors, radius, typeface }: LegacyTheme) => {
  const { product } = colors;
  return {
    card: {
      marginBottom: 16,
      borderRadius: radius.xs,
      backgroundColor: dark ? product.background.secondary : colors.background,
      ...(!dark && {
        elevation: 20,
        shadowColor: colors.common.black,
        shadowOffset: { width: 0, height: 6 },
        shadowOpacity: 0.12,
        shadowRadius: 16,
      }),
    },
    clip: { flexDirection: 'row', borderRadius: radius.xs, overflow: 'hidden' },
    edge: { width: 2, backgroundColor: product.brand.destructive },
    // A wide button goes below the texts before it squeezes them.
    content: {
      flex: 1,
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      rowGap: 12,
      padding: 16,
    },
    icon: { marginEnd: 18 },
    texts: { flexGrow: 1, flexBasis: SMALLEST_TEXT_WIDTH * getFontScale(), maxWidth: '100%' },
    title: { ...typeface.label.m, color: product.text.strong },
    description: { ...typeface.body.s, marginTop: 4, color: product.text.strong },
    button: { marginStart: 'auto', paddingStart: 12 },
  } as const;
};
