import type { PropsWithChildren, ReactNode } from 'react';

export type ContentState = 'success' | 'loading' | 'empty' | 'error';

type ContentStateViewProps = PropsWithChildren<{
  state: ContentState | undefined;
  loadingContent?: ReactNode;
  emptyContent?: ReactNode;
  errorContent?: ReactNode;
  /** The states that show the children in place of their own content. */
  useChildrenFor?: readonly ('empty' | 'error')[];
}>;

/** Shows the content that belongs to the state of some data, without a box of its own around it. */
export const ContentStateView = ({
  state,
  children,
  loadingContent,
  emptyContent,
  errorContent,
  useChildrenFor = [],
}: ContentStateViewProps): ReactNode => {
  switch (state) {
    case 'success':
      return children;
    case 'loading':
      return loadingContent;
    case 'empty':
      return useChildrenFor.includes(state) ? children : emptyContent;
    case 'error':
      return useChildrenFor.includes(state) ? children : errorContent;
    default:
      return null;
  }
};
