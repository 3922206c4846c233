import {
  type BottomSheetBackdropProps,
  BottomSheetModal,
  type BottomSheetModalProps,
  BottomSheetModalProvider,
  BottomSheetView as MeasuredView,
} from '@gorhom/bottom-sheet';
import { type ReactNode, useCallback, useEffect, useRef } from 'react';
import { Keyboard, type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SheetGestureRoot } from '#/platform/SheetGestureRoot';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { BackdropView } from './BackdropView';
import { useHardwareBackHandler } from './useHardwareBackHandler';

export type SheetOptions = Partial<
  Omit<BottomSheetModalProps, 'children' | 'backdropComponent' | 'onDismiss'>
>;

export type ModalSheetProps = {
  visible: boolean;
  onClose: () => void;
  onDismiss?: () => void;
  /** Called when the sheet has gone, by any means. */
  onGone: () => void;
  testID?: string;
  /** Whether the children bring a size of their own, which the sheet does not measure. */
  scrollable: boolean;
  lift: number;
  color: string;
  options: SheetOptions;
  contentStyle: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A sheet over the whole screen. It is its owner who decides whether it is visible. */
export const ModalSheet = ({
  visible,
  onClose,
  onDismiss,
  onGone,
  testID,
  scrollable,
  lift,
  color,
  options,
  contentStyle,
  children,
}: ModalSheetProps) => {
  const styles = useStyles();
  const sheet = useRef<BottomSheetModal>(null);
  const { height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();

  useEffect(() => {
    if (!visible) {
      sheet.current?.dismiss();
      return undefined;
    }
    const presenting = setTimeout(() => sheet.current?.present());
    return () => clearTimeout(presenting);
  }, [visible]);

  const close = useCallback(() => {
    Keyboard.dismiss();
    sheet.current?.dismiss();
    onClose();
    return true;
  }, [onClose]);
  useHardwareBackHandler(close, visible);

  const handleDismiss = useCallback(() => {
    if (visible) onClose();
    if (onDismiss !== onClose) onDismiss?.();
    onGone();
  }, [visible, onClose, onDismiss, onGone]);

  const renderBackdrop = useCallback(
    (props: BottomSheetBackdropProps) => (
      <BackdropView {...props} onPress={close} bottomFillColor={color} bottomFillHeight={lift} />
    ),
    [close, color, lift],
  );

  const Content = scrollable ? View : MeasuredView;
  return (
    <SheetGestureRoot>
      <BottomSheetModalProvider>
        <BottomSheetModal
          ref={sheet}
          enablePanDownToClose
          maxDynamicContentSize={height - top}
          {...options}
          bottomInset={lift}
          handleStyle={[styles.handle, options.handleStyle]}
          handleIndicatorStyle={styles.indicator}
          backgroundStyle={[styles.background, options.backgroundStyle, { backgroundColor: color }]}
          backdropComponent={renderBackdrop}
          onDismiss={handleDismiss}
          containerStyle={styles.container}
        >
          <Content testID={testID} style={contentStyle}>
            {children}
          </Content>
        </BottomSheetModal>
      </BottomSheetModalProvider>
    </SheetGestureRoot>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  handle: { paddingTop: spacing[8], paddingBottom: spacing[16] },
  indicator: {
    width: 48,
    height: 4,
    borderRadius: radius.pill,
    backgroundColor: colors.surface.tonal.bold,
  },
  background: { borderTopStartRadius: radius.lg, borderTopEndRadius: radius.lg },
  container: { position: 'relative' },
}));
