import { logger } from '#/logging/logger';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import type { AnalyticsStorage } from './AnalyticsClient';

type SegmentRecord = Readonly<Record<string, unknown>> & { readonly userInfo?: { readonly userId?: string } };

// A browser remembers a guest from visit to visit, but a user no longer than their session. On phones both are one.
const key = 'segment-key';
const ofGuest = new MmkvStorage<SegmentRecord>({ instance: openKeyValueStore('segment-store'), key });
const ofUser = new MmkvStorage<SegmentRecord>({ instance: openSessionStore('segment-store'), key });

const isOfUser = (record: SegmentRecord): boolean => Boolean(record.userInfo?.userId);

const read = (): SegmentRecord => {
  try {
    const kept = ofUser.getSync();
    if (kept) return kept;
    const guest = ofGuest.getSync();
    // Earlier versions left a user's there.
    return guest && !isOfUser(guest) ? guest : {};
  } catch (error) {
    logger.warn('[segmentState] What analytics remembers cannot be read', error);
    return {};
  }
};

/** What the analytics client remembers from start to start. */
let segmentState = read();

export const segmentActions: AnalyticsStorage = {
  get: async (entry) => segmentState[entry],
  set: async (entry, value) => {
    const wasOfUser = isOfUser(segmentState);
    segmentState = { ...segmentState, [entry]: value };
    const [owner, other] = isOfUser(segmentState) ? [ofUser, ofGuest] : [ofGuest, ofUser];
    // A guest in another tab keeps theirs.
    if (isOfUser(segmentState) !== wasOfUser) other.setSync(undefined);
    owner.setSync(segmentState);
  },
};

export const forgetSegmentState = (): void => {
  segmentState = {};
  for (const storage of [ofUser, ofGuest]) storage.setSync(undefined);
};
