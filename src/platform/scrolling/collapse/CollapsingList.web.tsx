/*
 * Builds the list for browsers, where a `CollapseDriver` takes the place of shared values.
 * `CollapsingList` makes the driver and provides it through a context. The header, the filler and
 * the parts inside register their elements with it, and `ListView` gives it the element that
 * scrolls. Scrolling to the top goes through the driver too.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { use, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { View, type ViewProps, type ViewStyle } from 'react-native';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { KEEP_OFFSET } from '../keepOffset';
import { recycledRows } from '../recycledRows';
import { WhileLaidOut } from '../WhileLaidOut';
import { CollapseDriver, CollapseDriverContext } from './CollapseDriver.web';
import type { CollapsingListProps } from './CollapsingList';
import { usePartRef } from './usePartRef.web';

const fill = { flex: 1 };
/**
 * The header slides up beneath the bar.
 */
const above = { zIndex: 1 };
const grow = { flexGrow: 1 };
// As a part of the content, the header scrolls in step with the rows, and scrolling may begin on it.
const sticky = { position: 'sticky', zIndex: 1 } as unknown as ViewStyle;

/**
 * A component of its own, so that the hook runs when the list mounts the part.
 */
const PartView = ({ part, ...props }: ViewProps & { part: 'header' | 'filler' }) => (
  <View {...props} ref={usePartRef(part)} />
);

/**
 * Apart from `CollapsingList`, because it reads the context that `CollapsingList` provides.
 */
const ListView = <Item,>({
  header,
  fillerTestID,
  ...props
}: Omit<CollapsingListProps<Item>, 'ref' | 'bar' | 'isShort'>) => {
  const driver = use(CollapseDriverContext)!;
  const list = useRef<FlashListRef<Item>>(null);
  // React receives what `follow` returns, so that may only be a cleanup function or nothing.
  useLayoutEffect(() => driver.follow(list.current!.getScrollableNode()), [driver]);
  return (
    <FlashList
      {...props}
      {...keyboardScrolling}
      {...recycledRows}
      ref={list}
      ListHeaderComponent={<PartView part="header">{header}</PartView>}
      ListHeaderComponentStyle={sticky}
      ListFooterComponent={<PartView part="filler" testID={fillerTestID} style={grow} />}
      ListFooterComponentStyle={grow}
      maintainVisibleContentPosition={KEEP_OFFSET}
      scrollEventThrottle={16}
      onLoad={driver.restore}
    />
  );
};

/** A recycling list under a bar and a header, whose `CollapsingPart`s and `CollapsingAlert` follow its offset. */
export const CollapsingList = <Item,>({ ref, bar, isShort, ...props }: CollapsingListProps<Item>) => {
  const [driver] = useState(() => new CollapseDriver());
  // React runs the layout effects of children first, so parts mounted along with the bar are
  // registered before this first runs.
  useLayoutEffect(() => driver.setIsShort(isShort), [driver, isShort]);
  useImperativeHandle(ref, () => ({ scrollToTop: ({ animated }) => driver.scrollTo(0, animated) }), [driver]);
  return (
    <CollapseDriverContext value={driver}>
      <View style={fill}>
        <View style={above}>{bar}</View>
        <WhileLaidOut>
          <ListView {...props} />
        </WhileLaidOut>
      </View>
    </CollapseDriverContext>
  );
};
