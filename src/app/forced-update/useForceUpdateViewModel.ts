import { useMemo } from 'react';
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { BffForceUpdateService } from './BffForceUpdateService';
import { ForceUpdateViewModel } from './ForceUpdateViewModel';
import { ZelvarinAppDataProvider } from './ZelvarinAppDataProvider';

export const useForceUpdateViewModel = (bffHttpClient: BffHttpClient): ForceUpdateViewModel =>
  useMemo(
    () =>
      new ForceUpdateViewModel({
        service: new BffForceUpdateService(bffHttpClient),
        storage: new MmkvStorage({ instance: openKeyValueStore('min-version'), key: 'min-version' }),
        appDataProvider: new ZelvarinAppDataProvider(),
      }),
    [bffHttpClient],
  );
