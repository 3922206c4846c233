/*
 * Draws a pressable button whose measures come from `size` and whose colours come from the variant
 * and the visual state. The state is worked out from `loading` and `disabled`, while a press is
 * laid on top as it happens, since only `Pressable` knows of it. The content is either a spinner
 * or the label with its optional icons. Borders and heights are held steady between states, so
 * that a button can turn busy without moving its surroundings.
 */
import type { ReactNode } from 'react';
import { type PressableProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { getFontScale } from '#/platform/text/fontScale';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import { KeepFreeView } from '../layout/KeepFreeView';
import { TextView } from '../text/TextView';
import { getTypefaceForPreset } from '../text/textStyles';
import {
  type ButtonSize,
  type ButtonVariant,
  getButtonSizeStyle,
  getButtonVariantColors,
  getVisualState,
} from './buttonStyles';
import { SpinnerView } from './SpinnerView';

/**
 * Gets the label's current colour and the size's icon measure, so that an icon follows the variant
 * and the disabled state.
 */
type RenderIcon = (icon: { color: string; size: number }) => ReactNode;

export type ButtonViewProps = Omit<PressableProps, 'children' | 'style' | 'disabled'> & {
  text: string;
  variant?: ButtonVariant;
  size?: ButtonSize;
  isFullWidth?: boolean;
  disabled?: boolean;
  /** Shows a spinner in place of the label, and takes no taps. */
  loading?: boolean;
  renderLeadingIcon?: RenderIcon;
  renderTrailingIcon?: RenderIcon;
  style?: StyleProp<ViewStyle>;
  /**
   * Shows the pressed look without a touch; it has no effect while the button is disabled or
   * loading.
   */
  forcePressed?: boolean;
  /** For buttons on a ground that does not follow the theme. */
  themeOverride?: UIKitTheme;
};

/**
 * The label may shrink to this font size to fit its single line; beyond that it is cut with an
 * ellipsis.
 */
const SMALLEST_LABEL = 10;

/** Such buttons belong to what a screen shows, and messages may lie on that. */
const SMALL_SIZES: readonly ButtonSize[] = ['xs', 's', 'sm'];

export const ButtonView = ({
  text,
  variant = 'default',
  size = 'md',
  isFullWidth = false,
  disabled = false,
  loading = false,
  renderLeadingIcon,
  renderTrailingIcon,
  style,
  testID,
  accessibilityLabel = text,
  accessibilityRole = 'button',
  accessibilityState,
  forcePressed = false,
  themeOverride,
  ...props
}: ButtonViewProps) => {
  const styles = useStyles();
  // An override changes the colours, the border width and the typeface, but `styles`, with its
  // corner radius, still follows the surrounding theme.
  const theme = themeOverride ?? styles.theme;
  const measures = getButtonSizeStyle(size);
  // When both flags are set the state is "loading", so the spinner and the loading colours are
  // shown.
  const state = getVisualState(loading, disabled);
  const colors = getButtonVariantColors(theme, variant, state);
  const pressedColors = getButtonVariantColors(theme, variant, 'pressed');
  const isInert = disabled || loading;
  // A busy or disabled button never shows a press, not even with `forcePressed`.
  const showsPress = (pressed: boolean) => state === 'default' && (pressed || forcePressed);
  // A button is as high while it is busy or disabled as before, or the sheet around it would jump.
  const hasBorder = !!getButtonVariantColors(theme, variant, 'default').borderColor;
  // The spinner may be lower than the line of text it replaces, so the content keeps at least one
  // scaled line while loading: a line height of 20 at a font scale of 1.5 keeps 30.
  const { lineHeight } = getTypefaceForPreset(theme.typeface, measures.textPreset).style;
  // A disabled "outline" button has no border colour, yet `hasBorder` is true, so it gets a
  // transparent border of the same width. A "default" button has neither and gets no width.
  const border = (borderColor?: string) => ({
    borderColor: borderColor ?? 'transparent',
    borderWidth: borderColor || hasBorder ? theme.stroke.xs : theme.stroke.none,
  });
  const icon = { color: colors.textColor, size: measures.iconSize };

  const content = loading ? (
    <SpinnerView size={measures.spinnerSize} color={theme.colors.icon.primary} />
  ) : (
    <>
      {renderLeadingIcon && <View style={{ marginEnd: measures.gap }}>{renderLeadingIcon(icon)}</View>}
      <TextView
        testID={testID && `${testID}.text`}
        preset={measures.textPreset}
        weight={measures.weight}
        align="center"
        numberOfLines={1}
        ellipsizeMode="tail"
        allowFontScaling
        adjustsFontSizeToFit
        minFontSize={SMALLEST_LABEL}
        style={[styles.label, { color: colors.textColor }]}
      >
        {text}
      </TextView>
      {renderTrailingIcon && <View style={{ marginStart: measures.gap }}>{renderTrailingIcon(icon)}</View>}
    </>
  );

  // The caller's props are spread first, so they can't undo the inert state or the accessibility
  // values. In the style list the pressed colours follow `style`, so they win over a caller's
  // background during a press.
  return (
    <Pressable
      {...props}
      testID={testID}
      disabled={isInert}
      accessibilityLabel={accessibilityLabel}
      accessibilityRole={accessibilityRole}
      accessibilityState={{ ...accessibilityState, disabled: isInert, busy: loading }}
      style={({ pressed }) => [
        styles.container,
        {
          paddingVertical: measures.paddingVertical,
          paddingHorizontal: measures.paddingHorizontal,
          backgroundColor: colors.backgroundColor,
          ...border(colors.borderColor),
        },
        isFullWidth && styles.fullWidth,
        style,
        showsPress(pressed) && {
          backgroundColor: pressedColors.backgroundColor,
          ...border(pressedColors.borderColor),
        },
      ]}
    >
      {({ pressed }) => (
        <>
          {showsPress(pressed) && (
            <View style={[styles.overlay, { backgroundColor: colors.pressedOverlayColor }]} />
          )}
          {colors.disabledOverlayColor && (
            <View style={[styles.overlay, { backgroundColor: colors.disabledOverlayColor }]} />
          )}
          <View style={[styles.content, loading && { minHeight: lineHeight * getFontScale() }]}>
            {content}
          </View>
          {!SMALL_SIZES.includes(size) && <KeepFreeView />}
        </>
      )}
    </Pressable>
  );
};

const useStyles = makeStyles(({ theme }) => ({
  theme,
  container: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderStyle: 'solid',
    borderRadius: theme.radius.sm,
    overflow: 'hidden',
  },
  fullWidth: { alignSelf: 'stretch', width: '100%' },
  overlay: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  content: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { flexShrink: 1 },
}));
