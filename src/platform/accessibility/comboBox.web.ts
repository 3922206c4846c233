import type { PressableProps, TextInputProps, ViewProps } from 'react-native';

type ComboBox = { listId: string; isOpen: boolean; marked: number };

const getSuggestionId = (listId: string, index: number) => `${listId}.${index}`;

/** What an input with suggestions is to screen readers. The focus stays in it while the arrow keys mark one. */
export const getComboBoxProps = ({ listId, isOpen, marked }: ComboBox): TextInputProps => {
  const props: object = {
    role: 'combobox',
    'aria-autocomplete': 'list',
    'aria-expanded': isOpen,
    'aria-controls': isOpen ? listId : undefined,
    'aria-activedescendant': marked < 0 ? undefined : getSuggestionId(listId, marked),
  };
  return props;
};

export const suggestionList = { role: 'listbox' } as object as ViewProps;

export const getSuggestionProps = (listId: string, index: number, isMarked: boolean): PressableProps => ({
  id: getSuggestionId(listId, index),
  role: 'option',
  'aria-selected': isMarked,
  tabIndex: -1,
});
