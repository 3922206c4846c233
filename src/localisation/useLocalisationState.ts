import { computed } from 'mobx';
import { useSnapshot } from '#/state/persisted/useSnapshot';
import { localisationState } from './localisationState';

const copy = computed(() => ({ ...localisationState }), { keepAlive: true });

const read = (): Readonly<typeof localisationState> => copy.get();

/** The chosen language for a view that observes no store; it draws again when another one is chosen. */
export const useLocalisationState = () => useSnapshot(read);
