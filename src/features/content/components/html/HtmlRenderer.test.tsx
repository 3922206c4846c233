/*
 * Guards against long text being cut, both in a plain paragraph and in a marked part, which are
 * drawn in different ways.
 */
import { cleanup, render } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it } from 'vitest';
import { HtmlRenderer } from './HtmlRenderer';

afterEach(cleanup);

it('a long paragraph stays whole, however it looks', () => {
  // 1,000 times five characters, less the last space, makes 4,999.
  const paragraph = 'word '.repeat(1000).trim();
  const { container } = render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <HtmlRenderer html={`<p>${paragraph}</p><p><b>${paragraph}</b> end</p>`} />
    </SafeAreaInsetsContext>,
  );
  expect(container.textContent).toBe(`${paragraph}${paragraph} end`);
});
