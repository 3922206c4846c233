import { type PropsWithChildren, useEffect, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { ModalLevel } from './ModalLevel';
import { openLayer, useReach } from './openLayer';

export type ModalLayerProps = PropsWithChildren<{
  isOpen: boolean;
  /** Closes it, for people who cannot see it. */
  onEscape: () => void;
  label?: string;
  level?: ModalLevel;
}>;

/** A layer over the whole app. While it is open, nobody reaches what lies below, and while it goes, itself. */
export const ModalLayer = ({
  isOpen,
  onEscape,
  label,
  level = ModalLevel.Sheet,
  children,
}: ModalLayerProps) => {
  const id = useId();
  useEffect(() => (isOpen ? openLayer(id, level) : undefined), [isOpen, id, level]);
  return (
    <View
      accessibilityViewIsModal={isOpen}
      accessibilityLabel={label}
      accessibilityState={{ expanded: isOpen }}
      onAccessibilityEscape={onEscape}
      importantForAccessibility={useReach(id)}
      style={[styles.layer, { zIndex: level }, !isOpen && styles.leaving]}
    >
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  leaving: { pointerEvents: 'box-only' },
});
