import type { Platform } from './View.ts';

/** A phone as its owner has it, and as the app leaves it. It outlives each start of the app. */
export type Device = {
  readonly platform: Platform;
  width: number;
  height: number;
  readonly insets: { top: number; right: number; bottom: number; left: number };
  /** How much of the screen's bottom the keyboard covers. */
  readonly keyboardHeight: number;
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

type Body = Pick<Device, 'width' | 'height' | 'insets' | 'keyboardHeight'>;

const createBody = (width: number, height: number, top: number, bottom: number, keyboardHeight: number) => ({
  width,
  height,
  insets: { top, right: 0, bottom, left: 0 },
  keyboardHeight,
});

const LARGE: Record<Platform, Body> = {
  android: createBody(390, 844, 32, 24, 324),
  ios: createBody(390, 844, 47, 34, 336),
};
/** They have a button below the screen, and so neither a notch nor a bar in it. */
const SMALL: Record<Platform, Body> = {
  android: createBody(320, 568, 24, 0, 260),
  ios: createBody(320, 568, 20, 0, 260),
};

/** A phone that has just been unpacked. One that is to be 320 points wide is a small one. */
export const createDevice = (platform: Platform, changes: Partial<Device> = {}): Device => ({
  platform,
  ...(changes.width === SMALL[platform].width ? SMALL : LARGE)[platform],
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
