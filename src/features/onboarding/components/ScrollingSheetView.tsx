import { type ReactNode, useState } from 'react';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { BottomSheetView, type BottomSheetViewProps } from '#/ui-kit/components/sheets/BottomSheetView';
import { SheetScrollView } from '#/ui-kit/components/sheets/SheetParts';

export type ScrollingSheetViewProps = Pick<
  BottomSheetViewProps,
  'headerTitle' | 'headerTitleProps' | 'info' | 'onClose' | 'primaryButton' | 'testID' | 'visible'
> & {
  /** Of the sheet with its title and its button. */
  maxHeight: number;
  children: ReactNode;
};

/** A sheet whose content scrolls under its title and over its button, which may rise under the finger. */
export const ScrollingSheetView = ({ maxHeight, children, ...sheet }: ScrollingSheetViewProps) => {
  const [headerHeight, setHeaderHeight] = useState(0);
  const [footerHeight, setFooterHeight] = useState(0);
  return (
    <BottomSheetView
      {...sheet}
      scrollable
      isShielded
      maxDynamicContentSize={maxHeight}
      onHeaderLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}
      onFooterLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}
    >
      <SheetScrollView
        {...keyboardScrolling}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingTop: headerHeight, paddingBottom: footerHeight }}
      >
        {children}
      </SheetScrollView>
    </BottomSheetView>
  );
};
