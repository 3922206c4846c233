import { type PropsWithChildren, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { View } from 'react-native';

const fill = { flex: 1 };

/**
 * For content that measures itself; it is gone while its screen is covered. Everything there has no size in a
 * browser, and a recycling list would draw all of its thousands of rows to fill the room.
 * Needed until @shopify/flash-list draws no more rows when it has no size.
 */
export const WhileLaidOut = ({ children }: PropsWithChildren) => {
  const host = useRef<HTMLElement>(null);
  const [isLaidOut, setIsLaidOut] = useState(true);
  useLayoutEffect(() => {
    const element = host.current!;
    // At once, before the content hears of its new size.
    const observer = new ResizeObserver(() => flushSync(() => setIsLaidOut(element.offsetWidth > 0)));
    observer.observe(element);
    return () => observer.disconnect();
  }, []);
  return (
    <View ref={host as never} style={fill}>
      {isLaidOut && children}
    </View>
  );
};
