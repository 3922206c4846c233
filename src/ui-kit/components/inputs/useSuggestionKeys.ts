import { useState } from 'react';
import type { TextInputKeyPressEvent } from 'react-native';

const STEPS: Partial<Record<string, number>> = { ArrowUp: -1, ArrowDown: 1 };

/** The arrow keys mark a suggestion and the Enter key takes it, while the focus stays in the input. */
export const useSuggestionKeys = (suggestions: string[], onSelect?: (suggestion: string) => void) => {
  const [markedText, setMarkedText] = useState<string>();
  const marked = markedText === undefined ? -1 : suggestions.indexOf(markedText);

  const handleKeyPress = (event: TextInputKeyPressEvent) => {
    const { key } = event.nativeEvent;
    const step = STEPS[key];
    if (step && suggestions.length > 0) {
      event.preventDefault();
      const next = marked < 0 && step < 0 ? -1 : marked + step;
      setMarkedText(suggestions.at(next % suggestions.length));
      return;
    }
    setMarkedText(undefined);
    if (key !== 'Enter' || marked < 0) return;
    // The key would submit the form and take the focus away.
    event.preventDefault();
    onSelect?.(suggestions[marked]!);
  };

  return { marked, handleKeyPress };
};
