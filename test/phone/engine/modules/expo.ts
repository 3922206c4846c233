/*
 * Stands in for functions and constants of Expo's native modules, keyed by module and then by
 * member. What needs the outside, such as browsing, hashing and randomness, goes to the host. The
 * rest is mostly fixed or lives in `device`, where functions read and write it at the time of the
 * call, so that a later call sees a stored value or a granted permission. Constants such as the
 * height of the status bar are read once, when this object is made.
 */
import { device, host, isIos } from '../host.ts';
import { fetchModule } from './fetch.ts';
import { SYSTEM_TOKEN } from './messaging.ts';

/**
 * Built anew for each question, since the status can change in between. On an iPhone, `denied`
 * gives `granted: false`, `canAskAgain: false` and an inner status of 1.
 */
const describePermission = () => {
  const { notifications: status } = device;
  const isGranted = status === 'granted';
  const system = isIos
    ? { ios: { status: { undetermined: 0, denied: 1, granted: 2 }[status], allowsAlert: true } }
    : { android: { importance: 3 } };
  return { status, granted: isGranted, canAskAgain: status !== 'denied', expires: 'never', ...system };
};

const describeLanguage = () => {
  const language = new Intl.NumberFormat(device.language);
  // The sample has five digits before the point because some languages, Spanish among them, group
  // no shorter numbers. It also has a fraction, so both signs can show up. For `en-GB` it reads
  // 12,345.6, which gives a comma and a point. A sign that does not occur becomes null.
  const parts = language.formatToParts(12_345.6);
  const findSign = (type: string) => parts.find((part) => part.type === type)?.value ?? null;
  // `de-AT` gives `de` and `AT`, while a bare `de` falls back to the region `GB`.
  const [languageCode, regionCode = 'GB'] = device.language.split('-');
  return {
    languageTag: device.language,
    languageCode,
    regionCode,
    textDirection: ['ar', 'fa', 'he', 'ur'].includes(languageCode!) ? 'rtl' : 'ltr',
    digitGroupingSeparator: findSign('group'),
    decimalSeparator: findSign('decimal'),
    measurementSystem: 'metric',
    currencyCode: 'GBP',
  };
};

/**
 * Waits until the host is done with the page. A link means that the page led back to the app, and
 * no link counts as cancelled.
 */
const openPage = async (url: string, backTo: string | null) => {
  const link = await host.browse(url, backTo);
  return link ? { type: 'success', url: link } : { type: 'cancel' };
};

/** What the app needs of Expo's native modules. Their other members answer nothing. */
export const expoDoubles: Readonly<Record<string, Readonly<Record<string, unknown>>>> = {
  ExpoFetchModule: fetchModule,
  ExponentConstants: {
    manifest: isIos ? JSON.parse(host.manifest) : host.manifest,
    appOwnership: null,
    executionEnvironment: 'bare',
    debugMode: true,
    isHeadless: false,
    deviceName: 'Phone',
    statusBarHeight: device.insets.top,
    systemFonts: [],
  },
  ExpoUpdates: {
    isEnabled: false,
    isMissingRuntimeVersion: false,
    isEmergencyLaunch: false,
    isEmbeddedLaunch: true,
    isUsingEmbeddedAssets: true,
    runtimeVersion: '1',
    channel: '',
    checkAutomatically: 'NEVER',
    updateId: '',
    commitTime: '',
    manifestString: '{}',
    initialContext: {
      isStartupProcedureRunning: false,
      isUpdateAvailable: false,
      isUpdatePending: false,
      isChecking: false,
      isDownloading: false,
      isRestarting: false,
      restartCount: 0,
      sequenceNumber: 0,
      downloadProgress: 0,
    },
    emergencyLaunchReason: null,
    launchDuration: null,
    localAssets: {},
    reload: async () => host.restart(),
  },
  ExpoSecureStore: {
    // A key that was never stored answers null, not undefined.
    getValueWithKeyAsync: async (key: string) => device.vault.get(key) ?? null,
    // The value comes before the key here, the other way round than in the vault.
    setValueWithKeyAsync: async (value: string, key: string) => {
      device.vault.set(key, value);
    },
    deleteValueWithKeyAsync: async (key: string) => {
      device.vault.delete(key);
    },
    // Reads the same vault as the asynchronous calls, so either kind finds what the other has
    // stored.
    getValueWithKeySync: (key: string) => device.vault.get(key) ?? null,
    setValueWithKeySync: (value: string, key: string) => device.vault.set(key, value),
    canUseBiometricAuthentication: () => true,
    AFTER_FIRST_UNLOCK: 0,
    AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 3,
    ALWAYS: 1,
    WHEN_PASSCODE_SET_THIS_DEVICE_ONLY: 2,
    ALWAYS_THIS_DEVICE_ONLY: 4,
    WHEN_UNLOCKED: 5,
    WHEN_UNLOCKED_THIS_DEVICE_ONLY: 6,
  },
  ExpoLocalization: {
    getLocales: () => [describeLanguage()],
    getCalendars: () => [{ calendar: 'gregory', timeZone: 'UTC', uses24hourClock: true, firstWeekday: 2 }],
  },
  ExpoLinking: {
    // The link stays readable, however often it is asked for, until the app clears it.
    getLinkingURL: () => device.launchLink,
    clearInitialURL: () => {
      device.launchLink = null;
    },
  },
  ExpoApplication: {
    applicationName: 'Zelvarin',
    applicationId: 'com.zelvarin.trading',
    nativeApplicationVersion: '1.0.0',
    nativeBuildVersion: '1',
  },
  ExpoDevice: {
    isDevice: true,
    deviceName: 'Phone',
    modelName: 'Phone',
    brand: 'Phone',
    manufacturer: 'Phone',
    osName: device.platform,
    osVersion: isIos ? '26.1' : '16',
    deviceType: 1,
    totalMemory: 4e9,
    supportedCpuArchitectures: ['arm64'],
  },
  ExpoNotificationsEmitter: {
    // The notification is kept as text, so each call hands out a fresh object that the app may
    // change without effect on the next.
    getLastNotificationResponse: () =>
      device.launchNotification ? JSON.parse(device.launchNotification) : null,
    clearLastNotificationResponse: () => {
      device.launchNotification = null;
    },
  },
  ExpoNotificationPermissionsModule: {
    getPermissionsAsync: async () => describePermission(),
    requestPermissionsAsync: async () => {
      // Only an open question turns into a yes. Once the status is `denied`, asking again leaves
      // it so.
      if (device.notifications === 'undetermined') device.notifications = 'granted';
      return describePermission();
    },
  },
  ExpoPushTokenManager: { getDevicePushTokenAsync: async () => SYSTEM_TOKEN },
  ExpoClipboard: {
    setStringAsync: async (text: string) => {
      device.clipboard = text;
      return true;
    },
    getStringAsync: async () => device.clipboard,
  },
  ExpoCrypto: {
    digestStringAsync: async (
      algorithm: string,
      data: string,
      { encoding }: { encoding: 'hex' | 'base64' },
    ) => host.hash(algorithm, data, encoding),
    // Fills the caller's own array through a view of its bytes, and leaves the rest of a shared
    // buffer alone. An array of four 32-bit numbers has a `byteLength` of 16, so it takes 16
    // random bytes, not four.
    getRandomValues: (values: Uint8Array) =>
      new Uint8Array(values.buffer, values.byteOffset, values.byteLength).set(
        host.randomBytes(values.byteLength),
      ),
    randomUUID: () => host.randomUuid(),
  },
  ExpoLocalAuthentication: {
    // An iPhone that keeps the face from the app says that it cannot recognise any.
    hasHardwareAsync: async () => !isIos || device.allowsFaceId,
    isEnrolledAsync: async () => !isIos || device.allowsFaceId,
    supportedAuthenticationTypesAsync: async () => [isIos ? 2 : 1],
    getEnrolledLevelAsync: async () => 2,
    // A refusal is an ordinary answer with an error name, not a rejected promise.
    authenticateAsync: async () =>
      device.isRecognised ? { success: true } : { success: false, error: 'user_cancel' },
  },
  ExpoStoreReview: { isAvailableAsync: async () => true },
  ExpoWebBrowser: {
    getCustomTabsSupportingBrowsersAsync: async () => ({
      browserPackages: ['browser'],
      servicePackages: [],
      defaultBrowserPackage: 'browser',
      preferredBrowserPackage: 'browser',
    }),
    openAuthSessionAsync: openPage,
    openBrowserAsync: async (url: string) => {
      // The page opens on both platforms before the answer is chosen. Only the iPhone's answer
      // waits for it to close.
      const closed = openPage(url, null);
      // Android's answer comes at once, and the app learns from its own state when the browser has gone.
      return isIos ? closed : { type: 'opened' };
    },
  },
  ExpoAppleAuthentication: { isAvailableAsync: async () => true },
  ExpoAsset: { downloadAsync: async (address: string) => address },
  ExpoImage: { prefetch: async () => true },
};
