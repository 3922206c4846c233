import { NavigationContext } from '@react-navigation/native';
import { cleanup, render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { ModalLayer } from '#/platform/modals/ModalLayer';
import { KeepFreeView, measureKeptParts } from './KeepFreeView';

afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

const part = <KeepFreeView />;
const inScreen = (isFocused: boolean) => (
  <NavigationContext value={{ isFocused: () => isFocused } as never}>{part}</NavigationContext>
);
const inSheet = (isOpen: boolean) => (
  <ModalLayer isOpen={isOpen} onEscape={() => {}}>
    {part}
  </ModalLayer>
);
const covered = <div inert>{part}</div>;

it.each<[string, ReactNode, number, number[]]>([
  ['of the screen in front', inScreen(true), 48, [1]],
  ['of a screen below it', inScreen(false), 48, []],
  ['of an open sheet', inSheet(true), 48, [1]],
  ['of a sheet that goes', inSheet(false), 48, []],
  ['of what lies under a sheet, where they can', covered, 48, [0.2]],
  ['that is folded away', part, 0, []],
])('messages keep clear of a part %s, %i high: %j', (_, content, height, costs) => {
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 320, height));
  const { unmount } = render(content);
  expect(measureKeptParts().map(({ cost }) => cost)).toEqual(costs);
  unmount();
  expect(measureKeptParts()).toEqual([]);
});
