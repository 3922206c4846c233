/*
 * Draws a round button that shows an icon, or a spinner while its action runs. Loading blocks
 * presses just as disabled does, but only a button that is disabled and not loading fades to half
 * opacity.
 */
import type { PressableProps } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import type { IconName } from '#/ui-kit/components/icons/iconList';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

type SocialSignInButtonViewProps = Pick<PressableProps, 'hitSlop'> & {
  icon: IconName;
  onPress: () => void;
  accessibilityLabel: string;
  testID: string;
  loading?: boolean;
  disabled?: boolean;
  theme: UIKitTheme;
};

/**
 * The icon changes from 28 to 24 when the spinner takes its place, and the fixed size keeps the
 * button from moving.
 */
const circle = { width: 56, height: 56, alignItems: 'center', justifyContent: 'center' } as const;

/**
 * The remaining props are spread first, so the role, the busy state and the combined disabled
 * value win over them.
 */
export const SocialSignInButtonView = ({
  icon,
  loading = false,
  disabled = false,
  hitSlop = 12,
  theme: { colors, radius, stroke },
  ...props
}: SocialSignInButtonViewProps) => (
  <Pressable
    {...props}
    hitSlop={hitSlop}
    disabled={disabled || loading}
    accessibilityRole="button"
    aria-busy={loading}
    style={({ pressed }) => [
      circle,
      {
        borderRadius: radius.pill,
        borderWidth: stroke.xs,
        borderColor: colors.stroke.primary,
        backgroundColor: pressed ? colors.surface.tonal.default : colors.surface.transparent,
        opacity: disabled && !loading ? 0.5 : 1,
      },
    ]}
  >
    {loading ? (
      <SpinnerView size={24} color={colors.icon.primary} />
    ) : (
      <IconView icon={icon} size={28} tint={colors.icon.primary} />
    )}
  </Pressable>
);
