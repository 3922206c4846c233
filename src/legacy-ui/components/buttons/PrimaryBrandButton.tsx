/*
 * Draws a wide-padded button in the brand colour that shows its title or, while loading, a
 * spinner. `isLoading` and `disabled` together choose the content, the fill and whether taps
 * count. The title remains the accessible name throughout, so the button keeps its name while the
 * spinner stands in for the text.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { KeepFreeView } from '#/ui-kit/components/layout/KeepFreeView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type PrimaryBrandButtonProps = {
  title: string;
  onPress?: () => void;
  /** Shows a spinner in place of the title. */
  isLoading?: boolean;
  /**
   * Follows `isLoading` when not given, so a loading button refuses taps. An explicit false keeps
   * it taking taps even while the spinner shows.
   */
  disabled?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
};

/** The one thing to do on a screen or a sheet. */
export const PrimaryBrandButton = ({
  title,
  onPress,
  isLoading = false,
  disabled = isLoading,
  testID = 'PrimaryBrandButton',
  style,
}: PrimaryBrandButtonProps) => {
  // Besides styles this holds `spinnerColor`, a plain colour string that goes to the spinner as a
  // property.
  const styles = useStyles();
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={title}
      accessibilityState={{ disabled, busy: isLoading }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        // The light spinner would be lost on the pale fill.
        disabled && !isLoading && styles.disabled,
        pressed && styles.pressed,
        style,
      ]}
    >
      {isLoading ? (
        <SpinnerView testID={`${testID}.spinner`} color={styles.spinnerColor} />
      ) : (
        <TextView
          preset="Label/MD"
          align="center"
          numberOfLines={2}
          style={disabled ? styles.disabledTitle : styles.title}
        >
          {title}
        </TextView>
      )}
      <KeepFreeView />
    </Pressable>
  );
};

/**
 * The height is a minimum, so a title that wraps to its second line can make the button grow
 * beyond 48.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  button: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing[16],
    paddingVertical: spacing[8],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.fixed.brand.default,
  },
  disabled: { backgroundColor: colors.surface.disabled },
  pressed: { opacity: 0.7 },
  title: { color: colors.text.fixed.inverse.primary },
  disabledTitle: { color: colors.text.disabled },
  spinnerColor: colors.icon.fixed.inverse.primary,
}));
