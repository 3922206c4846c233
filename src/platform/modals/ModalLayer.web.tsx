import { type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { keepDragFromPressing } from '#/platform/gestures/keepDragFromPressing.web';
import type { ModalLayerProps } from './ModalLayer';
import { ModalLevel } from './ModalLevel';
import { LayerContext } from './openLayer';
import { useLayerBack } from './useLayerBack';

/** No layer is open under this name, so nothing in it can be reached. */
const LEAVING = 'leaving';

const openLayers = new Map<Element, ModalLevel>();

/** By the order in which they are drawn, for a layer whose code came late opens after one that covers it. */
const findUppermost = (host: HTMLElement) =>
  [...host.children]
    .filter((element) => openLayers.has(element))
    .sort((one, other) => openLayers.get(one)! - openLayers.get(other)!)
    .at(-1) as HTMLElement | undefined;

/** Puts all that is drawn below the uppermost layer out of reach of focus, taps and screen readers. */
const coverGround = (host: HTMLElement): void => {
  const uppermost = findUppermost(host);
  let isBelow = uppermost !== undefined;
  for (const element of host.children) {
    if (element === uppermost) isBelow = false;
    (element as HTMLElement).inert = isBelow || (element !== uppermost && openLayers.has(element));
  }
};

const focusUppermost = (host: HTMLElement): void => {
  const uppermost = findUppermost(host);
  if (!uppermost?.contains(document.activeElement)) uppermost?.focus({ preventScroll: true });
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
export const ModalLayer = (props: ModalLayerProps) => {
  const { isOpen, label, level = ModalLevel.Sheet, children } = props;
  useLayerBack(props);
  const host = useRef<HTMLElement>(null);
  // Read before the content is drawn, which may take the focus by itself.
  const [opener] = useState(() => document.activeElement as HTMLElement | null);
  useEffect(() => {
    if (!isOpen) return undefined;
    const layer = host.current!;
    const ground = layer.parentElement!;
    openLayers.set(layer, level);
    coverGround(ground);
    focusUppermost(ground);
    return () => {
      openLayers.delete(layer);
      coverGround(ground);
      opener?.focus({ preventScroll: true });
      focusUppermost(ground);
    };
  }, [isOpen, opener, level]);
  useEffect(() => {
    const layer = host.current!;
    layer.addEventListener('pointerdown', keepDragFromPressing, true);
    return () => layer.removeEventListener('pointerdown', keepDragFromPressing, true);
  }, []);
  return (
    <View
      ref={host as never}
      role="dialog"
      aria-modal
      aria-label={label}
      tabIndex={-1}
      {...({ onKeyDown: keepFocus } as object)}
      style={[styles.layer, styles.unframed, { zIndex: level }, !isOpen && styles.leaving]}
    >
      <LayerContext value={isOpen ? undefined : LEAVING}>
        <GestureHandlerRootView style={styles.layer}>{children}</GestureHandlerRootView>
      </LayerContext>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  unframed: { outlineStyle: 'none' } as object,
  leaving: { pointerEvents: 'box-only' },
});
