/*
 * Keeps the developers' switches and the last log-out reason as one record, which proxyWithStorage
 * ties to a key in mockAPIStore. An older record passes through the migrations up to the current
 * version, while the defaults describe a fresh one. Changes go through the actions, each of which
 * assigns one field inside a MobX action.
 */
import { runInAction } from 'mobx';
import { MOCK_STATE_KEY, mockAPIStore } from '#/features/diagnostics/stores/DebugMenuStore';
import { logger } from '#/logging/logger';
import { proxyWithStorage } from '#/state/persisted/proxyWithStorage';

/** Shown to developers, as far as it is known. */
type LogoutRecord = { method?: string; source?: string; description?: string };

/**
 * Migration 0 takes its list of switches from these keys too, so adding or removing one here also
 * changes what is carried over from the oldest records.
 */
const SWITCHES_OFF = {
  isMockNetworkErrorEnabled: false,
  isMockSymbolDataErrorEnabled: false,
  isMockCRUDWatchlistErrorEnabled: false,
  isMockSymbolWatchlistErrorEnabled: false,
  isMockSubscriptionError: false,
  isMockPublicWatchlistDetailError: false,
  isMockRelatedSymbolsError: false,
  isErrorSettingsAccordionEnabled: false,
  isActionsAccordionEnabled: false,
  isDataLogsAccordionEnabled: false,
  isFeatureFlagDevMode: false,
};

/** An older record may lack any of them, which then count as off. */
type MockState = Partial<typeof SWITCHES_OFF> & {
  isOTAAccordionEnabled?: boolean;
  lastLogoutReason?: LogoutRecord;
  version: number;
};

/**
 * Raising this needs a migration under the previous number: the step under key n takes a record
 * from version n to n + 1.
 */
const CURRENT_VERSION = 2;

export const schemaMigrations = {
  /** Takes only what it knows. */
  0: ({ lastLogoutReason, ...stored }: Partial<MockState>) => {
    // The oldest records may have no log-out at all; the empty object then gives three undefined
    // fields instead of an error.
    const { method, source, description } = lastLogoutReason ?? {};
    const switches = Object.keys(SWITCHES_OFF).map((name) => [name, stored[name as keyof typeof stored]]);
    return {
      ...Object.fromEntries(switches),
      lastLogoutReason: { method, source, description },
      version: 1,
    };
  },
  // Set after the spread, so the accordion starts closed and the version becomes 2 whatever the
  // record held.
  1: (stored: object) => ({ ...stored, isOTAAccordionEnabled: false, version: 2 }),
};

/** What developers have switched on this device. Only `mockActions` change it. */
export const mockState = proxyWithStorage<MockState>({
  instance: mockAPIStore,
  key: MOCK_STATE_KEY,
  defaultState: {
    ...SWITCHES_OFF,
    isOTAAccordionEnabled: false,
    lastLogoutReason: { method: '', source: undefined, description: '' },
    version: CURRENT_VERSION,
  },
  migrations: schemaMigrations,
  currentVersion: CURRENT_VERSION,
});

/**
 * The setters take the wanted state and do not flip the present one: passing true twice leaves the
 * switch on.
 */
const createSetter =
  (field: keyof typeof SWITCHES_OFF | 'isOTAAccordionEnabled') =>
  (isOn: boolean): void =>
    runInAction(() => {
      mockState[field] = isOn;
    });

export const mockActions = {
  setLastLogoutReason: (reason: LogoutRecord): void => {
    logger.debug('[mockActions] Set last logout reason:', { ...reason });
    runInAction(() => {
      // Stores a copy, so that a caller who goes on changing its object does not alter the record
      // unnoticed.
      mockState.lastLogoutReason = { ...reason };
    });
  },
  toggleNetworkErrorEnabled: createSetter('isMockNetworkErrorEnabled'),
  toggleSymbolDataErrorEnabled: createSetter('isMockSymbolDataErrorEnabled'),
  toggleCRUDWatchlistErrorEnabled: createSetter('isMockCRUDWatchlistErrorEnabled'),
  toggleSymbolWatchlistErrorEnabled: createSetter('isMockSymbolWatchlistErrorEnabled'),
  toggleSubscriptionErrorEnabled: createSetter('isMockSubscriptionError'),
  togglePublicWatchlistDetailErrorEnabled: createSetter('isMockPublicWatchlistDetailError'),
  toggleErrorSettingsAccordion: createSetter('isErrorSettingsAccordionEnabled'),
  toggleActionsAccordion: createSetter('isActionsAccordionEnabled'),
  toggleDataLogsAccordion: createSetter('isDataLogsAccordionEnabled'),
  toggleFeatureFlagDisable: createSetter('isFeatureFlagDevMode'),
  toggleOTAAccordion: createSetter('isOTAAccordionEnabled'),
};
