/*
 * Draws one option of the picker as a row with an icon and a label. It binds the option to the
 * callbacks itself, so the list can hand the same functions to all rows.
 */
import { memo, type ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { SingleSelectionRowView } from '../rows/SingleSelectionRowView';

type CountryPickerRowViewProps<Option> = {
  option: Option;
  label: string;
  selected: boolean;
  onPress: (option: Option) => void;
  renderIcon: (option: Option, icon: { size: number }) => ReactNode;
  iconStyle: { size: number };
  testID?: string;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
};

/**
 * The arrow functions below are new on each draw, but they arise inside the memo and so do not
 * defeat it.
 */
const Row = <Option,>({
  option,
  label,
  selected,
  onPress,
  renderIcon,
  iconStyle,
  ...props
}: CountryPickerRowViewProps<Option>) => (
  <SingleSelectionRowView
    {...props}
    size="md"
    mode="default"
    label={label}
    labelNumberOfLines={1}
    selected={selected}
    renderLeftIcon={() => renderIcon(option, iconStyle)}
    onPress={() => onPress(option)}
  />
);

/** Draws again only when one of its properties changes, because there is a row for every country. */
export const CountryPickerRowView = memo(Row) as typeof Row;
