/*
 * Puts the view model of the forced update together from its service, storage and app data, and
 * hands it to a component through useViewModel.
 */
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { useViewModel } from '#/state/useViewModel';
import { ZelvarinAppDataProvider } from '../logic/ZelvarinAppDataProvider';
import { BffForceUpdateService } from '../stores/BffForceUpdateService';
import { ForceUpdateViewModel } from '../view-models/ForceUpdateViewModel';

/**
 * The factory takes nothing else from its caller, so the client is the only dependency to list:
 * another client needs another service.
 */
export const useForceUpdateViewModel = (bffHttpClient: BffHttpClient): ForceUpdateViewModel =>
  useViewModel(
    () =>
      new ForceUpdateViewModel({
        service: new BffForceUpdateService(bffHttpClient),
        storage: new MmkvStorage({ instance: openKeyValueStore('min-version'), key: 'min-version' }),
        appDataProvider: new ZelvarinAppDataProvider(),
      }),
    [bffHttpClient],
  );
