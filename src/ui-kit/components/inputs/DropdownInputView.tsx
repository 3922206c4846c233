/*
 * Draws a labelled field that works as a button, with an optional error message below. It holds no
 * state: the owner passes the value, says through `focused` whether its picker is open, and opens
 * it on `onPress`. The size picks text presets, icon size and spacing from one config, and the
 * flags for focus, error and disabling are layered as styles over the common box.
 */
import type { ReactNode, Ref } from 'react';
import { type StyleProp, View, type ViewInstance, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import type { IconName } from '../icons/iconList';
import { ValidationLabelView } from '../rows/ValidationLabelView';
import { TextView } from '../text/TextView';
import { type DropdownSize, getDropdownInputViewSizeConfig, getValueTextColor } from './dropdownInputStyles';
import { LabelTooltipView } from './LabelTooltipView';

type DropdownInputViewProps = {
  label: string;
  /**
   * Undefined and '' both count as nothing chosen: the placeholder is shown, in the placeholder's
   * colour.
   */
  value?: string;
  placeholder?: string;
  leftIcon?: IconName;
  /** Draws what stands before the value, in place of `leftIcon`. */
  renderLeftIcon?: (icon: { size: number }) => ReactNode;
  onPress?: () => void;
  size?: DropdownSize;
  disabled?: boolean;
  /** Whether the picker behind the field is open. */
  focused?: boolean;
  error?: boolean;
  /**
   * Shown only together with `error`. An error without a message still colours the border, and a
   * message without an error stays hidden.
   */
  errorMessage?: string;
  onLabelInfoPress?: () => void;
  /**
   * Goes to the column around label, box and message, not to the box itself.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Replaces the whole spoken name, which is otherwise label and shown text, as in "Country,
   * Cyprus". A caller that sets it has to include the value for it to be read out.
   */
  accessibilityLabel?: string;
  /**
   * Belongs to the pressable box. The parts add a suffix, as in "country.value" or
   * "country.error".
   */
  testID?: string;
  /** Receives what takes the focus. */
  inputRef?: Ref<ViewInstance>;
};

/** Looks like a text field and leads to a picker, which is its owner's. */
export const DropdownInputView = ({
  label,
  value,
  placeholder = '',
  leftIcon,
  renderLeftIcon,
  onPress,
  size = 'Medium',
  disabled = false,
  focused = false,
  error = false,
  errorMessage,
  onLabelInfoPress,
  style,
  accessibilityLabel,
  testID,
  inputRef,
}: DropdownInputViewProps) => {
  const styles = useStyles();
  const { colors } = styles;
  // Whatever the config holds beyond the three named keys ends up in `spaces` and is applied to
  // the box as style. A new key that isn't a style must be taken out here as well.
  const { valuePreset, errorPreset, iconSize, ...spaces } = getDropdownInputViewSizeConfig(size);
  // `||` and not `??`, so that an empty string gives way to the placeholder too.
  const shownText = value || placeholder;
  const iconColor = disabled ? colors.icon.disabled : colors.icon.secondary;
  // Without a `testID` the parts get none either, instead of an id that starts with "undefined".
  const part = (name: string) => testID && `${testID}.${name}`;
  return (
    <View style={[styles.column, style]}>
      <LabelTooltipView
        label={label}
        labelWeight="semiBold"
        labelColor={disabled ? 'disabled' : 'default'}
        testID={part('label')}
        onInfoPress={onLabelInfoPress}
        isDisabled={disabled}
        iconTintColor={iconColor}
      />
      <Pressable
        ref={inputRef}
        testID={testID}
        onPress={onPress}
        disabled={disabled}
        accessibilityRole="button"
        accessibilityState={{ disabled, expanded: focused }}
        accessibilityLabel={accessibilityLabel ?? `${label}, ${shownText}`}
        style={({ pressed }) => [
          styles.box,
          spaces,
          focused && styles.focused,
          error && styles.error,
          disabled && styles.disabled,
          pressed && !disabled && styles.pressed,
        ]}
      >
        {renderLeftIcon
          ? renderLeftIcon({ size: iconSize })
          : leftIcon && <IconView icon={leftIcon} size={iconSize} tint={iconColor} />}
        <TextView
          testID={part('value')}
          preset={valuePreset}
          color={getValueTextColor({ disabled, focused, isPlaceholder: !value })}
          numberOfLines={2}
          ellipsizeMode="tail"
          style={styles.value}
        >
          {shownText}
        </TextView>
        <IconView icon="ChevronDown" size={iconSize} tint={iconColor} style={styles.chevron} />
      </Pressable>
      {error && errorMessage ? (
        <View accessibilityLiveRegion="polite">
          <ValidationLabelView
            text={errorMessage}
            variant="error"
            textPreset={errorPreset}
            icon="AlertTriangle"
            iconTintColor={colors.text.error}
            containerStyle={styles.message}
            testID={part('error')}
          />
        </View>
      ) : null}
    </View>
  );
};

/**
 * `colors` is no style: it is handed through so that the component can read theme colours from the
 * same hook. The box has a transparent border from the start, so focus or an error changes its
 * colour without moving the content. Both set `borderColor`, and `error` comes later in the box's
 * style list, so it wins in a field that is also focused. `minWidth: 0` lets a long value shrink
 * and be cut off instead of pushing the chevron out.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  colors,
  column: { gap: spacing[8] },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.surface.tonal.default,
    borderWidth: stroke.sm,
    borderColor: 'transparent',
    borderRadius: radius.sm,
  },
  focused: { borderColor: colors.stroke.focused },
  error: { borderColor: colors.stroke.error },
  disabled: { backgroundColor: colors.surface.disabled },
  pressed: { opacity: 0.7 },
  value: { flex: 1, minWidth: 0 },
  chevron: { marginStart: spacing[4] },
  message: { marginTop: spacing[2] },
}));
