/*
 * Renders the component in each state and compares the container's whole HTML with the expected
 * text, so a wrapping element would fail a case just as wrong content would.
 */
import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, it } from 'vitest';
import { ContentStateView } from './ContentStateView';

const content = 'content';

afterEach(cleanup);

// Listing another state changes nothing: 'empty' with ['error'] still shows its own content.
it.each([
  ['success', [], 'content'],
  ['loading', ['empty', 'error'], 'skeleton'],
  ['empty', ['error'], 'none'],
  ['empty', ['empty'], 'content'],
  ['error', ['empty'], 'failed'],
  ['error', ['error'], 'content'],
  [undefined, [], ''],
] as const)(
  'the state %s with children for %j shows "%s" and nothing around it',
  (state, useChildrenFor, shown) => {
    const { container } = render(
      <ContentStateView
        {...{ state, useChildrenFor }}
        loadingContent="skeleton"
        emptyContent="none"
        errorContent="failed"
      >
        {content}
      </ContentStateView>,
    );
    expect(container.innerHTML).toBe(shown);
  },
);
