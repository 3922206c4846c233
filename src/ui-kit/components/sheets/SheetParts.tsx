import { type ComponentProps, type ComponentType, createContext, type Ref, useContext } from 'react';
import { FlatList, ScrollView } from 'react-native';

type ScrollViewProps = ComponentProps<typeof ScrollView>;
type ListProps<Item> = ComponentProps<typeof FlatList<Item>> & { ref?: Ref<FlatList<Item>> };

type SheetParts = {
  ScrollView: ComponentType<ScrollViewProps>;
  // biome-ignore lint/suspicious/noExplicitAny: a list of whatever its owner gives
  List: ComponentType<ListProps<any>>;
};

/** An open sheet fills it with views that share drags with the sheet. Elsewhere they are the platform's own. */
export const SheetPartsContext = createContext<SheetParts>({ ScrollView, List: FlatList });

/** Content of a sheet that scrolls. A drag moves the sheet only where the content can scroll no further. */
export const SheetScrollView = (props: ScrollViewProps) => {
  const parts = useContext(SheetPartsContext);
  return <parts.ScrollView {...props} />;
};

/** A long list in a sheet. */
export const SheetList = <Item,>(props: ListProps<Item>) => {
  const parts = useContext(SheetPartsContext);
  return <parts.List {...props} />;
};
