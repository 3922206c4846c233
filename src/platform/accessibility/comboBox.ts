import type { PressableProps, TextInputProps, ViewProps } from 'react-native';

type ComboBox = {
  /** Names the list of suggestions within the page. */
  listId: string;
  isOpen: boolean;
  /** The suggestion that the arrow keys have reached, or -1. */
  marked: number;
};

/** What an input with suggestions is to screen readers. On phones they find the suggestions by themselves. */
export const getComboBoxProps = (_comboBox: ComboBox): TextInputProps => ({});

export const suggestionList: ViewProps = {};

export const getSuggestionProps = (_listId: string, _index: number, _isMarked: boolean): PressableProps => ({
  accessibilityRole: 'button',
});
