import type { Platform } from './View.ts';

/** A phone as its owner has it, and as the app leaves it. It outlives each start of the app. */
export type Device = {
  readonly platform: Platform;
  width: number;
  height: number;
  readonly insets: { top: number; right: number; bottom: number; left: number };
  fontScale: number;
  /** Its owner wants things to be in their place at once. */
  reducesMotion: boolean;
  /** Its owner types on keys of their own, so none come up on the screen. */
  hasKeys: boolean;
  isDark: boolean;
  isOnline: boolean;
  /** The owner's language, such as `en-GB`. */
  language: string;
  /** Whether the app is laid out from right to left: it may ask for that, and has it from its next start on. */
  isRTL: boolean;
  isRTLWanted: boolean;
  appState: 'active' | 'inactive' | 'background';
  /** The link that opens the app when it starts. */
  launchLink: string | null;
  /** The notification whose tap starts the app, as JSON. */
  launchNotification: string | null;
  notifications: 'undetermined' | 'granted' | 'denied';
  /** Whether the finger on the sensor is the owner's. */
  isRecognised: boolean;
  /** Whether an iPhone may show the app its owner's face. The passcode always serves. */
  allowsFaceId: boolean;
  /** What the app keeps, by file and by key. */
  readonly files: Map<string, Map<string, string | number | boolean>>;
  readonly vault: Map<string, string>;
  clipboard: string;
  /** Links that the app has handed to other apps. */
  readonly opened: string[];
};

const INSETS = {
  android: { top: 32, right: 0, bottom: 24, left: 0 },
  ios: { top: 47, right: 0, bottom: 34, left: 0 },
};

/** A phone that has just been unpacked. */
export const createDevice = (platform: Platform, changes: Partial<Device> = {}): Device => ({
  platform,
  width: 390,
  height: 844,
  insets: INSETS[platform],
  fontScale: 1,
  reducesMotion: false,
  hasKeys: false,
  isDark: false,
  isOnline: true,
  language: 'en-GB',
  isRTL: false,
  isRTLWanted: false,
  appState: 'active',
  launchLink: null,
  launchNotification: null,
  notifications: 'undetermined',
  isRecognised: true,
  allowsFaceId: true,
  files: new Map(),
  vault: new Map(),
  clipboard: '',
  opened: [],
  ...changes,
});
