import { BottomSheetView, type BottomSheetViewProps } from '#/ui-kit/components/sheets/BottomSheetView';
import { useKit } from '#/ui-kit/KitProvider';
import { BaseModal, type BaseModalProps } from './BaseModal';
import { SheetBodyView } from './SheetBodyView';

/** The older sheet cannot be locked. */
type EitherSheetProps = Omit<BottomSheetViewProps, 'isLocked'> & {
  /** For the older sheet alone. Its `children` take the place of the common ones. */
  older?: BaseModalProps;
};

/**
 * A sheet of the newer kit, or the older one while the app does not want the newer. The older one shows the title and the
 * content, and buttons only where `older` brings them.
 */
export const EitherSheet = ({ older, ...sheet }: EitherSheetProps) => {
  const { areSheetsRedesigned } = useKit();
  if (areSheetsRedesigned) return <BottomSheetView {...sheet} />;
  // Content that takes all drags for itself, such as a wheel, can neither scroll nor move the sheet.
  const isDragged = sheet.enableContentPanningGesture ?? true;
  return (
    <BaseModal
      testID={sheet.testID}
      isShowing={sheet.visible}
      closeModal={sheet.onClose}
      onModalHide={sheet.onDismiss}
      headerText={sheet.headerTitle}
      accessibilityLabel={sheet.accessibilityLabel}
      isShielded={sheet.isShielded}
      hideHeader={!sheet.headerTitle}
      hideCloseButton
      swipeDirection={isDragged ? 'down' : undefined}
      safeArea="bottom"
      {...older}
    >
      {older?.children ?? (isDragged ? <SheetBodyView>{sheet.children}</SheetBodyView> : sheet.children)}
    </BaseModal>
  );
};
