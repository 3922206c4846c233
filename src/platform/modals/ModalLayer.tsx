import { type PropsWithChildren, useEffect, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { ModalLevel } from './ModalLevel';
import { LayerContext, openLayer, useReach } from './openLayer';
import { useLayerBack } from './useLayerBack';

export type ModalLayerProps = PropsWithChildren<{
  isOpen: boolean;
  /** Closes it, if it may go: on the back button, on Escape, and for people who cannot see it. */
  onEscape: () => void;
  label?: string;
  level?: ModalLevel;
}>;

/** A layer over the whole app. While it is open, nobody reaches what lies below, and while it goes, itself. */
export const ModalLayer = (props: ModalLayerProps) => {
  const { isOpen, onEscape, label, level = ModalLevel.Sheet, children } = props;
  const id = useId();
  useLayerBack(props);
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
      <LayerContext value={id}>{children}</LayerContext>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  leaving: { pointerEvents: 'box-only' },
});
