import { useEffect, useRef } from 'react';
import { Modal, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { onHardwareBack } from './hardwareBack';
import type { ModalWindowProps } from './ModalWindow';
import { testProps } from './testProps';

/** A dialog over the whole page. It holds the focus and gives it back when it goes. */
export const ModalWindow = ({
  isOpen,
  onOpen,
  onGone,
  onBack,
  label,
  testID = '',
  children,
}: ModalWindowProps) => {
  const latestOnBack = useRef(onBack);
  latestOnBack.current = onBack;
  // The window itself hears Escape as well, but then so would everything below it.
  useEffect(() => {
    if (!isOpen) return undefined;
    return onHardwareBack(() => {
      latestOnBack.current();
      return true;
    });
  }, [isOpen]);
  return (
    <Modal
      transparent
      visible={isOpen}
      onShow={onOpen}
      onDismiss={onGone}
      accessibilityLabel={label}
      {...testProps(testID)}
    >
      <GestureHandlerRootView style={styles.fill}>{children}</GestureHandlerRootView>
    </Modal>
  );
};

const styles = StyleSheet.create({ fill: { flex: 1 } });
