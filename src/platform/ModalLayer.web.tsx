import { type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import type { ModalLayerProps } from './ModalLayer';

const openLayers: HTMLElement[] = [];

/** Puts all that is drawn below the uppermost layer out of reach of focus, taps and screen readers. */
const coverGround = (host: HTMLElement): void => {
  const uppermost = openLayers.at(-1);
  let isBelow = uppermost !== undefined;
  for (const element of host.children) {
    if (element === uppermost) isBelow = false;
    (element as HTMLElement).inert = isBelow;
  }
};

const isReachable = (element: HTMLElement): boolean =>
  element.tabIndex >= 0 && !element.closest('[inert]') && element.getClientRects().length > 0;

/** Leads from the last control of a layer to its first one, and back. */
const keepFocus = (event: KeyboardEvent<HTMLElement>): void => {
  if (event.key !== 'Tab') return;
  const layer = event.currentTarget;
  const controls = [...layer.querySelectorAll<HTMLElement>('*')].filter(isReachable);
  const { activeElement } = document;
  const isAtEnd = event.shiftKey
    ? activeElement === layer || activeElement === controls[0]
    : activeElement === controls.at(-1);
  if (!isAtEnd && controls.length > 0) return;
  event.preventDefault();
  controls.at(event.shiftKey ? -1 : 0)?.focus();
};

/**
 * A dialog over the whole app. While it is open, nobody reaches what lies below, and while it goes, itself.
 * Browsers load the gesture library with the first one.
 */
export const ModalLayer = ({ isOpen, label, children }: ModalLayerProps) => {
  const host = useRef<HTMLElement>(null);
  // Read before the content is drawn, which may take the focus by itself.
  const [opener] = useState(() => document.activeElement as HTMLElement | null);
  useEffect(() => {
    if (!isOpen) return undefined;
    const layer = host.current!;
    const ground = layer.parentElement!;
    openLayers.push(layer);
    coverGround(ground);
    if (!layer.contains(document.activeElement)) layer.focus({ preventScroll: true });
    return () => {
      openLayers.splice(openLayers.indexOf(layer), 1);
      coverGround(ground);
      opener?.focus({ preventScroll: true });
    };
  }, [isOpen, opener]);
  return (
    <View
      ref={host as never}
      role="dialog"
      aria-modal
      aria-label={label}
      tabIndex={-1}
      {...({ onKeyDown: keepFocus } as object)}
      style={[styles.layer, styles.unframed, !isOpen && styles.leaving]}
    >
      <GestureHandlerRootView style={styles.layer}>{children}</GestureHandlerRootView>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  unframed: { outlineStyle: 'none' } as object,
  leaving: { pointerEvents: 'box-only' },
});
