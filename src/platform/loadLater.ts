import { type ComponentType, lazy } from 'react';
import { loadPersistently } from './loadPersistently';

/** A component that browsers load with its first use. Without a network it appears as soon as there is one. */
export const loadLater = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  lazy(async () => ({ default: await loadPersistently(load) }));
