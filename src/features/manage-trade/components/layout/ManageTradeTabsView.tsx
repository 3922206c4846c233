import { type ComponentProps, type RefObject, useEffect, useRef } from 'react';
import { type ScrollViewInstance, View, type ViewInstance } from 'react-native';
import { scrollIntoSight } from '#/platform/scrolling/scrollIntoSight';
import { TabsView } from '#/ui-kit/components/tabs/TabsView';

type ManageTradeTabsViewProps = Pick<
  ComponentProps<typeof TabsView>,
  'onValueChange' | 'options' | 'style' | 'testID' | 'value'
> & { scrollRef: RefObject<ScrollViewInstance | null> };

/** For the first field of a tab. More would take away the chart, on which the trade can be dragged. */
const ROOM_BELOW = 120;

/** On a small phone the tabs stand at the lower edge, and whoever chooses one would see nothing of it. */
export const ManageTradeTabsView = ({ scrollRef, value, ...tabs }: ManageTradeTabsViewProps) => {
  const bar = useRef<ViewInstance>(null);
  const shown = useRef(value);
  useEffect(() => {
    if (shown.current === value) return;
    shown.current = value;
    scrollIntoSight(scrollRef.current, bar.current, { below: ROOM_BELOW });
  }, [value, scrollRef]);
  return (
    <View ref={bar} collapsable={false}>
      <TabsView {...tabs} value={value} variant="underline" size="Medium" withAnimation />
    </View>
  );
};
