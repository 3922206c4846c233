import { useCallback } from 'react';
import { useSnapshot } from '#/state/persisted/useSnapshot';
import type { KelvoConfigurationStart } from './startKelvoConfiguration';

/** Whether the regional configuration has loaded, failed or run out of time. Then the app may be drawn. */
export const useLoadKelvoConfiguration = (start: KelvoConfigurationStart): boolean =>
  useSnapshot(useCallback(() => start.isLoaded, [start]));
