import type { InitializerStore } from '#/state/InitializerStore';

/** The instruments of one source, and how it stands with them. */
export type CategorySymbols = {
  readonly symbols: readonly string[];
  /** While there are none: they are on their way, or could not be loaded. */
  readonly isLoading: boolean;
  readonly isError: boolean;
  readonly onRetry: () => void;
  /** While it runs, the source loads what nobody else does. */
  readonly initializer?: InitializerStore;

  /** People have come to the list, or come back to it. */
  readonly onView?: () => void;

  /** The chips by which the list can be narrowed. */
  readonly filterItems?: readonly { id: string; name: string }[];
  readonly selectedFilter?: string;
  readonly onSelectFilter?: (id: string) => void;

  /** How it stands with further instruments, where there can be some. */
  readonly footerState?: 'idle' | 'loading' | 'error';
  readonly onLoadMore?: () => void;
  readonly onRetryLoadMore?: () => void;
};
