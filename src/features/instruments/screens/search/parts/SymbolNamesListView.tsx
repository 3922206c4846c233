import type { ListRenderItem } from '@shopify/flash-list';
import { SymbolsListView } from '#/features/instruments/components/SymbolsListView';
import { type DragListener, useDragReport } from './useDragReport';

type SymbolNamesListViewProps = {
  names: readonly string[];
  renderItem: ListRenderItem<string>;
  /** A change of either brings the list back to its top. */
  category: object | undefined;
  query?: string;
  dragListener: DragListener;
  testID: string;
};

/** The instruments that a search has found. */
export const SymbolNamesListView = ({ category, dragListener, ...list }: SymbolNamesListViewProps) => (
  <SymbolsListView
    {...useDragReport(dragListener)}
    {...list}
    content={category}
    keyboardShouldPersistTaps="handled"
  />
);
