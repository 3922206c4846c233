/*
 * Shows a scrolling list of options that can each be ticked, with the answers kept by the caller.
 * A tap on a row calls onOptionToggle with the option's id, and the row changes only when the
 * caller passes options with a new selected. Each row is one checkbox to assistive technology,
 * although a CheckboxView is drawn inside it to show the state. The size chosen for the list sets
 * the icons, text presets and padding of its rows.
 */
import { memo } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { spacing } from '#/ui-kit/tokens/layout';
import { CheckboxView } from '../checkboxes/CheckboxView';
import { IconView } from '../icons/IconView';
import type { IconName } from '../icons/iconList';

/**
 * The sizes on offer are the keys of this table. A new one also needs a style of the same name in
 * useStyles, which supplies the row's padding.
 */
const SIZES = {
  md: { iconSize: 16, labelPreset: 'Label/XS', subLabelPreset: 'Label/XXS' },
  lg: { iconSize: 24, labelPreset: 'Label/SM', subLabelPreset: 'Label/XS' },
} as const;

type MultipleSelectionSize = keyof typeof SIZES;

const getMultipleSelectionRowViewSizeConfig = (size: MultipleSelectionSize) => SIZES[size];

type MultipleSelectionOption = {
  /** Unique in the list. */
  id: string;
  label: string;
  subLabel?: string;
  selected: boolean;
  disabled?: boolean;
  leftIcon?: IconName;
  /**
   * With "error" the error border shows even on a selected option.
   */
  mode: 'default' | 'error';
  testID?: string;
};

type MultipleSelectionViewProps = {
  options: readonly MultipleSelectionOption[];
  onOptionToggle: (id: string) => void;
  size?: MultipleSelectionSize;
  /** Of every option's row. */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /**
   * The checkboxes' ids grow from it: "pay" and an option "cash" give
   * "pay.MultipleSelectionView.cash". A row has its option's own testID.
   */
  testID?: string;
};

type OptionRowProps = Required<Pick<MultipleSelectionViewProps, 'onOptionToggle' | 'size'>> &
  Pick<MultipleSelectionViewProps, 'style'> & { option: MultipleSelectionOption; checkboxTestID?: string };

/**
 * Skips drawing while its props are the same objects, so one toggle redraws one row only if the
 * caller keeps the other options and onOptionToggle unchanged.
 */
const OptionRow = memo(({ option, onOptionToggle, size, style, checkboxTestID }: OptionRowProps) => {
  const styles = useStyles();
  const { id, label, subLabel, selected, disabled = false, leftIcon, mode, testID } = option;
  const { iconSize, labelPreset, subLabelPreset } = getMultipleSelectionRowViewSizeConfig(size);
  // Serves the row and the checkbox alike, so a tap on either has the same effect.
  const toggle = () => onOptionToggle(id);
  return (
    <Pressable
      testID={testID}
      disabled={disabled}
      onPress={toggle}
      accessibilityRole="checkbox"
      accessibilityLabel={subLabel ? `${label}, ${subLabel}` : label}
      accessibilityState={{ checked: selected, disabled }}
      style={({ pressed }) => [
        styles.row,
        mode === 'error' ? styles.error : selected && styles.selected,
        styles[size],
        style,
        pressed && styles.pressed,
      ]}
    >
      {leftIcon && <IconView icon={leftIcon} size={iconSize} />}
      {/* The row speaks for it. */}
      <CheckboxView
        aria-hidden
        tabIndex={-1}
        accessibilityRole={undefined}
        accessibilityState={undefined}
        testID={checkboxTestID}
        label={label}
        subLabel={subLabel}
        checked={selected}
        disabled={disabled}
        labelPreset={labelPreset}
        subLabelPreset={subLabelPreset}
        onToggle={toggle}
        containerStyle={layout.checkbox}
        style={layout.checkboxRow}
        textsContainerStyle={layout.texts}
      />
    </Pressable>
  );
});

/** A question with any number of answers. */
export const MultipleSelectionView = ({
  options,
  onOptionToggle,
  size = 'lg',
  style,
  containerStyle,
  contentContainerStyle,
  testID,
}: MultipleSelectionViewProps) => (
  <ScrollView
    testID={testID}
    style={[layout.list, containerStyle]}
    contentContainerStyle={[layout.content, contentContainerStyle]}
  >
    {options.map((option) => (
      <OptionRow
        key={option.id}
        option={option}
        onOptionToggle={onOptionToggle}
        size={size}
        style={style}
        checkboxTestID={testID && `${testID}.MultipleSelectionView.${option.id}`}
      />
    ))}
  </ScrollView>
);

/**
 * Styles that need no theme. The reversed row puts the checkbox's parts in the opposite order, and
 * the texts take the free width, with spacing[16] left at their end.
 */
const layout = StyleSheet.create({
  list: { width: '100%' },
  content: { gap: spacing[4] },
  checkbox: { flex: 1 },
  checkboxRow: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between' },
  texts: { flex: 1, marginStart: spacing[0], marginEnd: spacing[16] },
});

/**
 * The border is there from the start, 2 wide and transparent, so that an error or a selection
 * colours it without shifting the content.
 */
const useStyles = makeStyles(({ theme: { colors, radius } }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    paddingHorizontal: spacing[16],
    borderRadius: radius.sm,
    borderWidth: 2,
    borderColor: 'transparent',
    backgroundColor: colors.surface.tonal.default,
  },
  error: { borderColor: colors.icon.error },
  selected: { borderColor: colors.stroke.brand.default },
  md: { paddingVertical: spacing[12] },
  lg: { paddingVertical: spacing[16] },
  pressed: { opacity: 0.2 },
}));
