import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, it } from 'vitest';
import { Pressable } from '#/platform/controls/Pressable';

afterEach(cleanup);

it.each([
  ['tab', { selected: true }, ['aria-selected=true']],
  ['tab', { selected: false }, ['aria-selected=false']],
  ['radio', { selected: true }, ['aria-checked=true']],
  ['radio', { selected: false }, ['aria-checked=false']],
  ['button', { selected: true }, ['aria-current=true']],
  ['button', { selected: false }, []],
  ['button', { selected: true, expanded: true }, ['aria-expanded=true']],
] as const)('a %s that is %j tells a browser %j', (role, state, expected) => {
  render(<Pressable accessibilityRole={role} accessibilityState={state} />);
  const told = [...screen.getByRole(role).attributes].map(({ name, value }) => `${name}=${value}`);
  expect(told.filter((attribute) => attribute.startsWith('aria-'))).toEqual(expected);
});
