/*
 * Renders a list of 1000 names at faked element sizes and checks that the first screenful is there
 * after a few commits, which the Profiler counts.
 */
import { cleanup, render, screen } from '@testing-library/react';
import { Profiler } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { Text } from '#/platform/text/Text';
import { SymbolsListView } from './SymbolsListView';

vi.mock('#/platform/scrolling/WhileLaidOut', () => ({
  WhileLaidOut: ({ children }: { children: unknown }) => children,
}));

const SCREEN = { width: 390, height: 600 };
const ROW_HEIGHT = 56;

afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

it('draws the rows in sight together, and not pair by pair', () => {
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(SCREEN.width);
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockImplementation(function (this: HTMLElement) {
    // Absolutely positioned elements are taken for rows and report 56; anything else reports the
    // height of the screen.
    return this.style.position === 'absolute' ? ROW_HEIGHT : SCREEN.height;
  });
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, SCREEN.width));
  const names = Array.from({ length: 1000 }, (_, index) => `SYMBOL${index}`);
  const onRender = vi.fn();
  render(
    <Profiler id="list" onRender={onRender}>
      <SymbolsListView names={names} content="all" renderItem={({ item }) => <Text>{item}</Text>} />
    </Profiler>,
  );
  // 600 / 56 is about 10.7, so at least 11 rows have to be drawn.
  expect(screen.getAllByText(/^SYMBOL/).length).toBeGreaterThan(SCREEN.height / ROW_HEIGHT);
  // Eleven rows in pairs would need six commits, which this limit rules out.
  expect(onRender.mock.calls.length).toBeLessThanOrEqual(4);
});
