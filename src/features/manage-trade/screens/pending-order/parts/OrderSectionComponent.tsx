import { observer } from 'mobx-react-lite';
import { type PropsWithChildren, useEffect, useRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import { scrollIntoSight } from '#/platform/scrolling/scrollIntoSight';
import type { OrderSection } from '../../../view-models/order/findOrderFault';
import type { ManageOrderTabProps } from './ManageOrderTabComponent';

type Props = PropsWithChildren<ManageOrderTabProps & { section: OrderSection }>;

/** By then the keyboard and an expanded chart have made room. */
const LAYOUT_MS = 300;
const MARGIN = 16;

/** One thing that can be changed. It comes into sight when it has kept the order from being saved. */
export const OrderSectionComponent = observer(({ model, section, scrollRef, children }: Props) => {
  const view = useRef<ViewInstance>(null);
  const isFaulty = model.faultySection === section;
  useEffect(() => {
    if (!isFaulty) return undefined;
    const scrolling = setTimeout(() => {
      model.onFaultShown();
      scrollIntoSight(scrollRef.current, view.current, { above: MARGIN, below: MARGIN });
    }, LAYOUT_MS);
    return () => clearTimeout(scrolling);
  }, [isFaulty, model, scrollRef]);
  return <View ref={view}>{children}</View>;
});
