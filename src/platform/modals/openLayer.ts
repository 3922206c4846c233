import { createContext, useSyncExternalStore } from 'react';
import { createEvent } from '#/platform/events/createEvent';
import type { ModalLevel } from './ModalLevel';

type Layer = { id: string; level: ModalLevel };

/** The layer in which a view is drawn. Nothing on the ground, and in browsers only for a layer that goes. */
export const LayerContext = createContext<string | undefined>(undefined);

/** From the lowest to the uppermost. */
let openLayers: readonly Layer[] = [];
const change = createEvent();

const setOpenLayers = (layers: readonly Layer[]): void => {
  openLayers = layers;
  change.report();
};

/** Puts a layer over all others up to its level, until the returned function is called. */
export const openLayer = (id: string, level: ModalLevel) => {
  setOpenLayers([
    ...openLayers.filter((layer) => layer.level <= level),
    { id, level },
    ...openLayers.filter((layer) => layer.level > level),
  ]);
  return () => setOpenLayers(openLayers.filter((layer) => layer.id !== id));
};

/** Android's screen reader would read what lies below the uppermost layer, too. iOS does not. */
export const useReach = (id?: string) =>
  useSyncExternalStore(change.subscribe, () => openLayers.at(-1)?.id) === id ? 'auto' : 'no-hide-descendants';
