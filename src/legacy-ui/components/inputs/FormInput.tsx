/*
 * Draws a themed text field with an optional error message below it. A non-empty `error` sets the
 * red border and tint, the accessibility hint and `aria-invalid`, and appears in a live region.
 * The field keeps no state, so value, handlers and `ref` travel through `props` to the
 * `TextInput`.
 */
import type { Ref } from 'react';
import { type TextInputInstance, type TextInputProps, View } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { TextInput } from '#/platform/controls/TextInput';
import { Text } from '#/platform/text/Text';

/**
 * `style` is left out because the field sets its own after spreading `props`.
 */
type FormInputProps = Omit<TextInputProps, 'style'> & { error?: string; ref?: Ref<TextInputInstance> };

/** A plain field for forms, with what is wrong under it. */
export const FormInput = ({ error, ...props }: FormInputProps) => {
  const { theme, styles } = useTheme(stylesCreator);
  return (
    <View>
      <TextInput
        placeholderTextColor={theme.colors.product.text.subdued}
        keyboardAppearance={theme.dark ? 'dark' : 'light'}
        accessibilityLabel={props.placeholder}
        accessibilityHint={error}
        aria-invalid={!!error}
        {...props}
        style={[styles.field, !!error && styles.wrongField]}
      />
      {error && (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Text>
      )}
    </View>
  );
};

/** A little of a colour, for the ground behind what it marks. */
const TINT = '11';

/**
 * The tint is appended as text, so `common.red` has to be a six-digit hex colour: '#ff0000' would
 * become '#ff000011', about 7% opaque.
 */
const stylesCreator = ({ colors: { common, product }, stroke, typeface }: LegacyTheme) => {
  const { fontFamily, fontSize } = typeface.body.m;
  return {
    field: {
      marginTop: 12,
      padding: 16,
      borderWidth: stroke.xs,
      borderRadius: 12,
      borderColor: product.border.primary,
      backgroundColor: product.background.base,
      color: product.text.strong,
      fontFamily,
      fontSize,
      textAlign: 'left',
    },
    wrongField: { borderColor: common.red, backgroundColor: common.red + TINT },
    error: { ...typeface.body.s, marginTop: 4, color: common.red },
  } as const;
};
