/*
 * Reports where the user's scrolling has settled by waiting for scroll events to stop. Each event
 * notes the offset and restarts a timer, and a finger on the view holds the report back until it
 * lifts.
 */
import { useEffect, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, type ViewProps } from 'react-native';
import type { SnappingScrollViewProps } from './SnappingScrollView';

/** Without a scroll event for so long, and without a finger on it, a view is at rest. In milliseconds. */
const REST = 120;

const listProps = { role: 'listbox', tabIndex: 0 } as unknown as ViewProps;

export const SnappingScrollView = ({
  interval: _interval,
  initialOffset,
  onSettle,
  ...props
}: SnappingScrollViewProps) => {
  const offset = useRef(initialOffset);
  const isHeld = useRef(false);
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Lets a timer set in an earlier render call the newest handler.
  const latest = useRef(onSettle);
  latest.current = onSettle;

  const wait = () => {
    clearTimeout(resting.current);
    // With events at 0, 16 and 32 ms, the report comes at about 152 ms. If a finger is still down
    // then, nothing is reported, and the release starts a new wait.
    resting.current = setTimeout(() => {
      if (!isHeld.current) latest.current(offset.current);
    }, REST);
  };
  const hold = () => {
    isHeld.current = true;
  };
  const release = () => {
    isHeld.current = false;
    wait();
  };
  useEffect(() => () => clearTimeout(resting.current), []);

  return (
    <ScrollView
      {...listProps}
      {...props}
      pagingEnabled
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        offset.current = nativeEvent.contentOffset.y;
        wait();
      }}
      onTouchStart={hold}
      onTouchEnd={release}
      onTouchCancel={release}
    />
  );
};
