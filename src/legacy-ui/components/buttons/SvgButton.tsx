/*
 * Draws a button that consists of one icon, with an optional dot over it or a spinner in its
 * place. The icon's look is gathered from three sources into one object, which then feeds both the
 * icon and the spinner, so the two agree in size. Other Pressable properties pass through to the
 * control.
 */
import type { PressableProps, StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { testProps } from '#/platform/controls/testProps';
import type { LegacyIcon, LegacyIconProps } from '../icons/LegacyIcon';
import { Spinner } from './Spinner';

/**
 * `children` and `style` are left out because the button sets both itself; callers style it
 * through `buttonStyles`.
 */
export type SvgButtonProps = Omit<PressableProps, 'children' | 'style'> &
  Pick<LegacyIconProps, 'fill' | 'fillSecondary' | 'height' | 'width'> & {
    Icon: LegacyIcon;
    /** Further properties of the icon. */
    iconProps?: LegacyIconProps;
    buttonStyles?: StyleProp<ViewStyle>;
    /** Shows a spinner in place of the icon. The button goes on taking taps. */
    loading?: boolean;
    /** Marks the icon with a dot. */
    badgeActive?: boolean;
    badgeStyles?: StyleProp<ViewStyle>;
    testID?: string;
  };

const SLOP = { top: 5, right: 5, bottom: 5, left: 5 };

/** Without the properties that were not given, so that they cover nothing. */
const onlyGiven = (props: LegacyIconProps): LegacyIconProps =>
  Object.fromEntries(Object.entries(props).filter(([, value]) => value !== undefined));

/**
 * The role and accessibility state stand before the passed properties, so a caller can replace
 * them, as CheckBox does to be a checkbox. `disabled`, `hitSlop` and the style stand after.
 */
export const SvgButton = ({
  Icon,
  iconProps,
  buttonStyles,
  fill,
  fillSecondary,
  height,
  width,
  hitSlop = SLOP,
  disabled = false,
  loading = false,
  badgeActive = false,
  badgeStyles,
  testID = '',
  ...props
}: SvgButtonProps) => {
  const { styles } = useTheme(stylesCreator);
  // Later sources win: the transparent default, then `iconProps`, then the direct properties. With
  // `iconProps={{ fill: 'red' }}` and no `fill`, the icon stays red; spreading an undefined `fill`
  // would wipe that out.
  const icon = { fill: 'transparent', ...iconProps, ...onlyGiven({ fill, fillSecondary, height, width }) };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ disabled: !!disabled, busy: loading }}
      {...props}
      {...testProps(testID)}
      disabled={disabled}
      hitSlop={hitSlop}
      style={({ pressed }) => [buttonStyles, pressed && styles.pressed]}
    >
      {loading ? (
        <Spinner
          testID={testID && `${testID}.spinner`}
          size={icon.width ?? icon.height ?? 24}
          color={icon.fillSecondary}
        />
      ) : (
        <>
          {badgeActive && <View testID={testID && `${testID}.badge`} style={[styles.badge, badgeStyles]} />}
          <Icon {...icon} />
        </>
      )}
    </Pressable>
  );
};

/**
 * The badge is positioned absolutely in the top end corner, so it takes no room and the icon does
 * not move when it appears.
 */
const stylesCreator = ({ colors: { product, background }, stroke }: LegacyTheme) =>
  ({
    pressed: { opacity: 0.4 },
    badge: {
      position: 'absolute',
      zIndex: 1,
      top: 0,
      end: 0,
      width: 10,
      height: 10,
      borderRadius: 5,
      borderWidth: stroke.xs,
      borderColor: background,
      backgroundColor: product.background.primaryBase,
    },
  }) as const;
