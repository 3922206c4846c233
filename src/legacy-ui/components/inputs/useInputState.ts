import { useState } from 'react';
import { getFirstInputState, getNextInputState, type InputFlags } from './inputState';

/** The state of a field, which follows both its owner and its own focus. */
export const useInputState = ({ errorText, isFocused, isDisabled }: InputFlags) => {
  const flags = { errorText, isFocused, isDisabled };
  const [known, setKnown] = useState({ flags, state: getFirstInputState(flags) });

  const isChanged =
    errorText !== known.flags.errorText ||
    isFocused !== known.flags.isFocused ||
    isDisabled !== known.flags.isDisabled;
  const state = isChanged ? getNextInputState(known.state, known.flags, flags) : known.state;
  if (isChanged) setKnown({ flags, state });

  return {
    state,
    handleFocus: () => {
      // Browsers let people into fields that they cannot edit.
      if (!isDisabled) setKnown({ flags, state: errorText ? 'Error' : 'Focused' });
    },
    handleBlur: () => {
      if (state === 'Focused') setKnown({ flags, state: 'Default' });
    },
  };
};
