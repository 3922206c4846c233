import type { Insets, StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { IconView, PRESSED_ICON } from '../icons/IconView';

type MonthArrowViewProps = {
  testID?: string;
  leadsTo: 'previous' | 'next';
  disabled?: boolean;
  onPress?: () => void;
  accessibilityLabel?: string;
  hitSlop?: number | Insets;
  style?: StyleProp<ViewStyle>;
};

/** The arrow to the month before or after. */
export const MonthArrowView = ({ leadsTo, disabled = false, ...props }: MonthArrowViewProps) => {
  const { icon } = useUIKitTheme().colors;
  const pointsLeft = (leadsTo === 'previous') !== isRTL;
  return (
    <Pressable
      {...props}
      // Above the wheels it is only drawn, and has no month to be named after.
      aria-hidden={disabled && !props.accessibilityLabel}
      disabled={disabled}
      accessibilityRole="button"
      accessibilityState={{ disabled }}
      style={({ pressed }) => pressed && PRESSED_ICON}
    >
      <IconView
        icon={pointsLeft ? 'ArrowLeft' : 'ArrowRight'}
        tint={disabled ? icon.disabled : icon.primary}
      />
    </Pressable>
  );
};
