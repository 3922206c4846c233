import { runInAction } from 'mobx';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { proxyWithStorage } from '#/state/persisted/proxyWithStorage';
import type { AnalyticsStorage } from './AnalyticsClient';

export const SEGMENT_KEY = 'segment-key';
export const segmentStore = openKeyValueStore('segment-store');

/** What the analytics client remembers from start to start. */
const segmentState = proxyWithStorage<Record<string, unknown>>({
  instance: segmentStore,
  key: SEGMENT_KEY,
  defaultState: {},
});

export const segmentActions: AnalyticsStorage = {
  get: async (key) => segmentState[key],
  set: async (key, value) =>
    runInAction(() => {
      segmentState[key] = value;
    }),
};
