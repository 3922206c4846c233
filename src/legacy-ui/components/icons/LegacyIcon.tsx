import type { ComponentType } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { IconDrawing } from '#/ui-kit/components/icons/IconDrawing';
import { ICONS, type IconName } from '#/ui-kit/components/icons/iconList';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

export type LegacyIconProps = {
  width?: number;
  height?: number;
  /** The ground behind the lines. Without a second colour it is that of the lines. */
  fill?: string;
  /** The lines. */
  fillSecondary?: string;
  /** The lines too, in icons that are lines only. */
  stroke?: string;
  strokeWidth?: number;
  strokeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** An icon as the older components are handed one. */
export type LegacyIcon = ComponentType<LegacyIconProps>;

const isVisible = (color?: string) => color !== undefined && color !== 'transparent';

/** Makes such an icon from one of the kit or from a drawing. Only round icons have a ground. */
export const createLegacyIcon = (icon: IconName | IconDrawing, { isRound = false } = {}): LegacyIcon => {
  const Drawing: IconDrawing = typeof icon === 'string' ? ICONS[icon] : icon;
  return ({ width, height, fill, fillSecondary, stroke, style, testID, ...props }) => {
    const { colors } = useUIKitTheme();
    const lines = fillSecondary ?? stroke;
    const color = lines ?? (isVisible(fill) ? fill : colors.icon.primary);
    const size = { width: width ?? height ?? 24, height: height ?? width ?? 24 };
    return (
      <View testID={testID} aria-hidden style={[size, style]}>
        {isRound && lines && <View style={[ground, { backgroundColor: fill }]} />}
        <Drawing {...props} {...size} fill={color} stroke={color} />
      </View>
    );
  };
};

// As large as the ring, which leaves a twelfth of the drawing free on each side.
const ground = {
  position: 'absolute',
  zIndex: -1,
  top: '8.4%',
  bottom: '8.4%',
  start: '8.4%',
  end: '8.4%',
  borderRadius: 999,
} as const;
