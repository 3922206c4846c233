/*
 * Tries pull-to-refresh and a sideways row of chips inside several kinds of list, to see that the
 * gestures work together. The chosen kind decides both the outer list and the row in its header,
 * which share one renderItem. Presses and refreshes are counted in state and written above the
 * list, so the outcome of a gesture can be read. The Sheet kind moves the same list into a bottom
 * sheet, whose measured header height shifts the content down.
 */
import { FlashList } from '@shopify/flash-list';
import { type ReactElement, useEffect, useState } from 'react';
import { FlatList, type RefreshControlProps, ScrollView, SectionList, View } from 'react-native';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { RefreshControlView } from '#/ui-kit/components/lists/RefreshControlView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { SheetScrollView } from '#/ui-kit/components/sheets/SheetParts';
import { TabsView } from '#/ui-kit/components/tabs/TabsView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { Section } from '../Sections';

const REFRESH_MS = 2000;
/**
 * These values serve as tab labels and are also compared as strings in the lists below, so a
 * changed name must be changed there too. The first is the initial kind and the one a closed sheet
 * returns to.
 */
const KINDS = ['ScrollView', 'FlatList', 'SectionList', 'FlashList', 'Sheet'];
const ROWS = Array.from({ length: 30 }, (_, index) => `Row ${index + 1}`);
const CHIPS = Array.from({ length: 12 }, (_, index) => `Chip ${index + 1}`);

type Items = { data: string[]; renderItem: (info: { item: string }) => ReactElement; testID: string };

/**
 * Draws every item at once for the scroll views, which have no renderItem of their own. React
 * needs keys in such an array, and renderItem supplies them.
 */
const renderAll = ({ data, renderItem }: Items) => data.map((item) => renderItem({ item }));

/**
 * Only FlatList and FlashList have a sideways form of their own here; the other three kinds share
 * the plain scroll view.
 */
const SidewaysList = ({ kind, ...items }: Items & { kind: string }) => {
  if (kind === 'FlatList') return <FlatList {...sidewaysRow} {...items} />;
  if (kind === 'FlashList') return <FlashList {...sidewaysRow} {...items} />;
  return (
    <ScrollView {...sidewaysRow} testID={items.testID}>
      {renderAll(items)}
    </ScrollView>
  );
};

type ListProps = Items & {
  kind: string;
  contentContainerStyle: { paddingTop: number };
  ListHeaderComponent: ReactElement;
  refreshControl: ReactElement<RefreshControlProps>;
};

/**
 * ScrollView and Sheet both end in the last branch; what differs between them is the parent that
 * the page puts around the list.
 */
const List = ({ kind, ...props }: ListProps) => {
  if (kind === 'FlatList') return <FlatList {...props} />;
  if (kind === 'FlashList') return <FlashList {...props} />;
  // A SectionList takes sections instead of data, so data is taken out of the props and wrapped as
  // a single section without a title.
  const { data, ...rest } = props;
  if (kind === 'SectionList') return <SectionList {...rest} sections={[{ data }]} />;
  return (
    <SheetScrollView
      contentContainerStyle={props.contentContainerStyle}
      testID={props.testID}
      refreshControl={props.refreshControl}
    >
      {props.ListHeaderComponent}
      {renderAll(props)}
    </SheetScrollView>
  );
};

export const ListsPage = () => {
  const [kind, setKind] = useState(KINDS[0]!);
  const [pressed, setPressed] = useState('nothing');
  const [refreshes, setRefreshes] = useState(0);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const [headerHeight, setHeaderHeight] = useState(0);
  // Ends a refresh after 2000 ms, in place of real loading. The cleanup cancels the timer when the
  // page unmounts, so no state is set afterwards.
  useEffect(() => {
    if (!isRefreshing) return undefined;
    const timer = setTimeout(() => setIsRefreshing(false), REFRESH_MS);
    return () => clearTimeout(timer);
  }, [isRefreshing]);

  const refresh = () => {
    setIsRefreshing(true);
    setRefreshes(refreshes + 1);
  };
  // The key is the item's text, which works because the rows and the chips are each numbered from
  // 1 without repeats.
  const renderItem = ({ item }: { item: string }) => (
    <View key={item} style={{ padding: spacing[4] }}>
      <ButtonView size="s" variant="tonal" text={item} onPress={() => setPressed(item)} />
    </View>
  );
  // Only the sheet's header lies over the list, so other kinds get 0. A header of 60, say, gives
  // 60 of top padding and moves the refresh indicator down by 60 as well. Until the first layout
  // event the height is 0; later openings start from the last measured value.
  const covered = kind === 'Sheet' ? headerHeight : 0;
  const list = (
    <List
      kind={kind}
      testID="list"
      contentContainerStyle={{ paddingTop: covered }}
      data={ROWS}
      renderItem={renderItem}
      ListHeaderComponent={<SidewaysList kind={kind} testID="chips" data={CHIPS} renderItem={renderItem} />}
      refreshControl={
        <RefreshControlView
          testID="refresh"
          progressViewOffset={covered}
          refreshing={isRefreshing}
          onRefresh={refresh}
        />
      }
    />
  );

  // Closing the sheet selects the first kind, which also moves the tabs back, so the sheet's
  // visibility needs no separate flag.
  return (
    <Section title="Pull down, or drag the chips">
      <TabsView
        size="Small"
        options={KINDS.map((value) => ({ value, label: value }))}
        value={kind}
        onValueChange={setKind}
      />
      <TextView preset="Body/XS" color="secondary" testID="outcome">
        {`Refreshes: ${refreshes}. Pressed: ${pressed}.`}
      </TextView>
      {kind === 'Sheet' ? (
        <BottomSheetView
          visible
          scrollable
          headerTitle="In a sheet"
          onHeaderLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}
          onClose={() => setKind(KINDS[0]!)}
        >
          {list}
        </BottomSheetView>
      ) : (
        <View style={{ height: 560 }}>{list}</View>
      )}
    </Section>
  );
};
