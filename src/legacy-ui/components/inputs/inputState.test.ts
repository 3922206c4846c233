/*
 * Checks which state a field ends in after a series of flag changes. The first flags go through
 * `getFirstInputState`, and each later set goes through `getNextInputState`.
 */
import { expect, it } from 'vitest';
import { getFirstInputState, getNextInputState, type InputFlags, type InputState } from './inputState';

const errorText = 'Too low';

// The first row starts out focused and still ends as 'Default', since only a later change of
// `isFocused` counts.
it.each<[InputState, ...InputFlags[]]>([
  ['Default', { isFocused: true }],
  ['Focused', {}, { isFocused: true }],
  ['Error', { isFocused: true }, { isFocused: true, errorText }],
  ['Focused', { errorText, isFocused: true }, { isFocused: true }],
  ['Default', { errorText }, {}],
  ['Disabled', { errorText }, { errorText, isDisabled: true }],
  // Whatever changes last decides, so a disabled field can come to look wrong.
  ['Error', { isDisabled: true }, { isDisabled: true, errorText }],
  ['Disabled', { errorText, isDisabled: true }, { errorText }],
  ['Default', { isDisabled: true }, {}],
])('ends as "%s" after %j, %j', (expected, first, ...later) => {
  // State and flags move on together, because the next state depends on what changed.
  let [state, before] = [getFirstInputState(first), first];
  for (const now of later) [state, before] = [getNextInputState(state, before, now), now];
  expect(state).toBe(expected);
});
