/*
 * Answers what the app asks about the screen, the direction of text, the insets and the settings
 * for accessibility. Most answers are read from `device` at the time of the call, so a change
 * there shows up in the next question. The modules for gestures, worklets and animations lead on
 * to the host.
 */
import { device, host, isIos } from '../host.ts';
import { documentModule } from '../renderer.ts';

const scheme = (): string => (device.isDark ? 'dark' : 'light');

/**
 * Android gets the sizes in physical pixels as well. A width of 400 points at scale 3 is 1200
 * pixels there, with a density of 160 * 3 = 480.
 */
export const getDimensions = () => {
  const { width, height, fontScale } = device;
  const scale = 3;
  const points = { width, height, scale, fontScale };
  if (isIos) return { window: points, screen: points };
  const pixels = { ...points, width: width * scale, height: height * scale, densityDpi: 160 * scale };
  return { window: points, screen: points, windowPhysicalPixels: pixels, screenPhysicalPixels: pixels };
};

const frame = () => ({ x: 0, y: 0, width: device.width, height: device.height });

/** What the app asks about the screen, and what it sets there. */
export const screenModules = {
  NativeDOMCxx: documentModule,
  DeviceInfo: { getConstants: () => ({ Dimensions: getDimensions(), isEdgeToEdge: !isIos }) },
  I18nManager: {
    getConstants: () => ({
      isRTL: device.isRTL,
      doLeftAndRightSwapInRTL: true,
      localeIdentifier: device.language.replace('-', '_'),
    }),
    allowRTL: () => {},
    // Notes the wish and leaves `device.isRTL` as it is, so `getConstants` goes on giving the
    // direction in force.
    forceRTL: (isWanted: boolean) => {
      device.isRTLWanted = isWanted;
    },
  },
  Appearance: { getColorScheme: scheme, setColorScheme: () => {} },
  StatusBarManager: {
    getConstants: () => ({ HEIGHT: device.insets.top, DEFAULT_BACKGROUND_COLOR: 0 }),
    getHeight: (done: (answer: object) => void) => done({ height: device.insets.top }),
  },
  UIManager: {
    getConstants: () => ({}),
    getConstantsForViewManager: () => ({}),
    getDefaultEventTypes: () => [],
  },
  RNCSafeAreaContext: {
    // The insets are copied, so the app holds no reference to the device's own object.
    getConstants: () => ({ initialWindowMetrics: { insets: { ...device.insets }, frame: frame() } }),
  },
  AccessibilityInfo: {
    isReduceMotionEnabled: (done: (is: boolean) => void) => done(device.reducesMotion),
    isTouchExplorationEnabled: (done: (is: boolean) => void) => done(false),
    isAccessibilityServiceEnabled: (done: (is: boolean) => void) => done(false),
    isInvertColorsEnabled: (done: (is: boolean) => void) => done(false),
    isHighTextContrastEnabled: (done: (is: boolean) => void) => done(false),
    isGrayscaleEnabled: (done: (is: boolean) => void) => done(false),
    getRecommendedTimeoutMillis: (milliseconds: number, done: (result: number) => void) => done(milliseconds),
  },
  AccessibilityManager: new Proxy(
    {},
    {
      // Any name gives a function. Those that begin with `getCurrent` answer false through their
      // callback, the others do nothing.
      get: (_, name) => (done?: unknown) => {
        if (String(name).startsWith('getCurrent') && typeof done === 'function') done(false);
      },
      // Code that tests with `in` finds just the `getCurrent` members here, and can use its own
      // default for the rest.
      has: (_, name) => String(name).startsWith('getCurrent'),
    },
  ),
  RNGestureHandlerModule: host.gestures,
  WorkletsModule: {
    // The host installs the worklets when the library asks for them, not when this module loads.
    // True reports success.
    installTurboModule: () => {
      host.installWorklets();
      return true;
    },
    prepareBundleMode: () => false,
    start: () => true,
  },
  ReanimatedModule: {
    installTurboModule: () => {
      host.installReanimated();
      return true;
    },
  },
};
