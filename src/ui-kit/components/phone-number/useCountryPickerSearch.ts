/*
 * Keeps the picker's query and narrows the options with it. Clearing empties the query and raises
 * clearSignal, which changes even when the query was empty already, so whoever watches it notices
 * each clearing. hasQuery counts blanks too, though the list then stays whole.
 */
import { useCallback, useEffect, useMemo, useState } from 'react';
import { filterCountryOptions } from './countryOptions';

type PickerSearch<Option> = { options: Option[]; visible: boolean; getLabel: (option: Option) => string };

/** What is being looked for. It is forgotten whenever the picker is hidden. */
export const useCountryPickerSearch = <Option>({ options, visible, getLabel }: PickerSearch<Option>) => {
  const [query, onChangeQuery] = useState('');
  const [clearSignal, setClearSignal] = useState(0);
  const onClearQuery = useCallback(() => {
    onChangeQuery('');
    setClearSignal((signal) => signal + 1);
  }, []);
  // Runs after the first render too, so a picker that begins hidden raises clearSignal before it
  // is first shown.
  useEffect(() => {
    if (!visible) onClearQuery();
  }, [visible, onClearQuery]);
  const filteredOptions = useMemo(
    () => filterCountryOptions({ options, query, getLabel }),
    [options, query, getLabel],
  );
  return { query, clearSignal, filteredOptions, hasQuery: query.length > 0, onChangeQuery, onClearQuery };
};
