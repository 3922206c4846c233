import { Children, type PropsWithChildren, useDeferredValue, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { onlyDrawn } from '#/platform/accessibility/onlyDrawn';
import { InSight, useInSight } from './inSight';

/** Leaves a page out until it is near for the first time. */
const OnceNear = ({ isNear, children }: PropsWithChildren<{ isNear: boolean }>) => {
  const hasBeenNear = useRef(false);
  hasBeenNear.current ||= isNear;
  return hasBeenNear.current && children;
};

type PagerPagesProps = PropsWithChildren<{
  /** The place of the first page on the pager's track. */
  first: number;
  pageIndex: number;
  isMoving: boolean;
}>;

/**
 * A pager's pages. The shown one is drawn first, and those beside it once there is time. They are in sight only while
 * the pager moves.
 */
export const PagerPages = ({ first, pageIndex, isMoving, children }: PagerPagesProps) => {
  const isPagerInSight = useInSight();
  const hasTime = useDeferredValue(true, false);
  return Children.map(children, (page, index) => {
    const distance = Math.abs(index - pageIndex);
    return (
      <View
        {...(distance > 0 && onlyDrawn)}
        style={[styles.page, index === 0 && { marginStart: `${first * 100}%` }]}
      >
        <InSight value={isPagerInSight && distance <= (isMoving ? 1 : 0)}>
          <OnceNear isNear={distance <= (isMoving || hasTime ? 1 : 0)}>{page}</OnceNear>
        </InSight>
      </View>
    );
  });
};

const styles = StyleSheet.create({ page: { width: '100%', flexShrink: 0 } });
