/*
 * Draws the common frame of a filter: a bottom sheet with a title, a confirm button, a reset
 * button and a scrolling body for whatever children it is given. It holds no filter values;
 * presses go straight to the callbacks of the caller, who also decides through `visible` whether
 * the sheet is up. The heights measured on the header and footer flow back into the padding of the
 * scrolled content.
 */
import type { PropsWithChildren } from 'react';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { SheetScrollView } from '#/ui-kit/components/sheets/SheetParts';

type HistoryFilterModalViewProps = PropsWithChildren<{
  visible: boolean;
  texts: { readonly name: string; readonly confirm: string; readonly reset: string };
  modalTestID: string;
  onClose: () => void;
  /** The sheet has gone away. */
  onDismiss?: () => void;
  onConfirm: () => void;
  onReset: () => void;
  /** Whether the sheet can be dragged by its content. Wheels need the drags for themselves. */
  enableContentPanningGesture?: boolean;
}>;

/** The sheet of every filter. Nothing in it is applied before it is confirmed. */
export const HistoryFilterModalView = ({
  visible,
  texts,
  modalTestID,
  onClose,
  onDismiss,
  onConfirm,
  onReset,
  enableContentPanningGesture,
  children,
}: HistoryFilterModalViewProps) => {
  // Each hook gives a height and the layout callback that feeds it. Both callbacks must reach the
  // sheet, or the padding below would no longer follow the header and footer when a larger font or
  // a longer title changes them.
  const [paddingTop, onHeaderLayout] = useMeasuredHeight();
  const [paddingBottom, onFooterLayout] = useMeasuredHeight();
  return (
    <BottomSheetView
      testID={modalTestID}
      visible={visible}
      onClose={onClose}
      onDismiss={onDismiss}
      headerTitle={texts.name}
      enableContentPanningGesture={enableContentPanningGesture}
      scrollable
      onHeaderLayout={onHeaderLayout}
      onFooterLayout={onFooterLayout}
      primaryButton={{ text: texts.confirm, onPress: onConfirm }}
      secondaryButton={{ text: texts.reset, onPress: onReset }}
    >
      <SheetScrollView
        {...keyboardScrolling}
        showsVerticalScrollIndicator={false}
        bounces={false}
        contentContainerStyle={{ paddingTop, paddingBottom }}
      >
        {children}
      </SheetScrollView>
    </BottomSheetView>
  );
};
