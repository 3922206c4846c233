import { computed } from 'mobx';
import { useSnapshot } from '#/state/persisted/useSnapshot';
import { featureFlagsState } from './featureFlagsState';

/** One copy for each change, so that views can tell whether anything changed. */
const copy = computed(() => ({ ...featureFlagsState }), { keepAlive: true });

const read = (): Readonly<typeof featureFlagsState> => copy.get();

/** The current flags for a view that observes no store; it draws again when they change. */
export const useFeatureFlags = () => useSnapshot(read);
