import { type PropsWithChildren, useEffect, useRef } from 'react';
import { Modal, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { isIOS } from './isIOS';
import { testProps } from './testProps';

export type ModalWindowProps = PropsWithChildren<{
  isOpen: boolean;
  /** The window is on screen. */
  onOpen: () => void;
  /** The window has gone, and another one can open. */
  onGone: () => void;
  onBack: () => void;
  label?: string;
  testID?: string;
}>;

/** A transparent window over the whole app and the system's bars. It comes and goes without an animation. */
export const ModalWindow = ({ isOpen, onOpen, onGone, onBack, testID = '', children }: ModalWindowProps) => {
  const wasOpen = useRef(isOpen);
  // Only iOS tells when a window has gone. On Android it goes with the drawing that leaves it out.
  useEffect(() => {
    if (wasOpen.current && !isOpen && !isIOS()) onGone();
    wasOpen.current = isOpen;
  });
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      visible={isOpen}
      onShow={onOpen}
      onDismiss={onGone}
      onRequestClose={onBack}
      {...testProps(testID)}
    >
      <GestureHandlerRootView style={styles.fill}>{children}</GestureHandlerRootView>
    </Modal>
  );
};

const styles = StyleSheet.create({ fill: { flex: 1 } });
