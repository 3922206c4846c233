import { reaction } from 'mobx';
import { useSyncExternalStore } from 'react';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { getRootStore } from './getRootStore';

const getForegroundStore = (): ForegroundStore => getRootStore().foregroundStore;

const subscribe = (onChange: () => void) => reaction(getForegroundStore, onChange);

/** The stores of the current account and of the app. The view draws again when the account is replaced. */
export const useStores = (): ForegroundStore =>
  useSyncExternalStore(subscribe, getForegroundStore, getForegroundStore);
