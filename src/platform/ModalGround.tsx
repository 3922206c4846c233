import { type PropsWithChildren, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

let openLayers: readonly string[] = [];
const observers = new Set<() => void>();

const setOpenLayers = (layers: readonly string[]): void => {
  openLayers = layers;
  for (const observer of observers) observer();
};

const observe = (observer: () => void) => {
  observers.add(observer);
  return () => {
    observers.delete(observer);
  };
};

/** Puts a layer over all others, until the returned function is called. */
export const openLayer = (id: string) => {
  setOpenLayers([...openLayers, id]);
  return () => setOpenLayers(openLayers.filter((layer) => layer !== id));
};

/** Android's screen reader would read what lies below the uppermost layer, too. iOS does not. */
export const useReach = (id?: string) =>
  useSyncExternalStore(observe, () => openLayers.at(-1)) === id ? 'auto' : 'no-hide-descendants';

/** Everything that modal layers can cover. */
export const ModalGround = ({ children }: PropsWithChildren) => (
  <View importantForAccessibility={useReach()} style={styles.ground}>
    {children}
  </View>
);

const styles = StyleSheet.create({ ground: { flex: 1 } });
