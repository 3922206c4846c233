import type { FeatureFlagMap } from './FeatureFlagValue';

/** The user, as far as flags depend on it. */
export type FeatureFlagUser = {
  id: number | string;
  email?: string | null;
  country?: string | null;
  licence?: string | null;
  status?: string | null;
  tradingLevel?: unknown;
  isZelvarinPro?: boolean | null;
};

/** The trading account, as far as flags depend on it. */
export type FeatureFlagAccount = {
  id: number | string;
  licence?: string | null;
  accountType?: string | null;
  groupCode?: string | null;
  isDemo?: boolean;
  platformType?: number;
};

export type FeatureFlagContext = {
  user?: FeatureFlagUser | null;
  activeAccount?: FeatureFlagAccount | null;
  /** Somebody may be signed in whose profile is yet to come. */
  isIncomplete?: boolean;
};

/** A source of feature flags. It keeps one subscriber and one ready listener; a new one replaces the last. */
export interface FeatureFlagRepository {
  /** Somebody switches the flags on the device, and is to see at once what each does. */
  readonly isSwitchedByHand?: boolean;
  /** Gives the subscriber all flags, at once and again after each change. */
  subscribe(callback: (flags: FeatureFlagMap) => void): () => void;
  getFlags(): FeatureFlagMap;
  /** Tells the source who the user is. */
  onContextUpdates(context: FeatureFlagContext): Promise<void>;
  /** The listener hears when the flags of the service have been loaded. */
  subscribeOnReadyChanges(callback: (isReady: boolean) => void): () => void;
}
