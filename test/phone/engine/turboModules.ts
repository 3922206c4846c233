import type { Answer } from '../native/readTurboModules.ts';
import { host, isIos } from './host.ts';
import { messagingModules } from './modules/messaging.ts';
import { networkModules } from './modules/network.ts';
import { screenModules } from './modules/screen.ts';
import { systemModules } from './modules/system.ts';

type Members = Readonly<Record<string, unknown>>;

const doubles: Readonly<Record<string, Members | null>> = {
  ...systemModules,
  ...screenModules,
  ...networkModules,
  ...messagingModules,
};

/** React Native has one contract for both platforms. These modules are built for one. */
const ONLY_ON = {
  ios: [
    'AccessibilityManager',
    'ActionSheetManager',
    'AlertManager',
    'ImageStoreManager',
    'KeyboardObserver',
    'LinkingManager',
    'NativeRNFBTurboApp',
    'NativeRNFBTurboMessaging',
    'NativeRNFBTurboUtils',
    'PushNotificationManager',
    'SettingsManager',
  ],
  android: [
    'AccessibilityInfo',
    'DialogManagerAndroid',
    'HeadlessJsTaskSupport',
    'IntentAndroid',
    'PermissionsAndroid',
    'ToastAndroid',
  ],
};
const lacking = ONLY_ON[isIos ? 'android' : 'ios'];

/** What a function answers that nothing here stands for. */
const answers: Record<Answer, () => unknown> = {
  promise: async () => null,
  boolean: () => false,
  number: () => 0,
  text: () => '',
  list: () => [],
  object: () => ({}),
  nothing: () => undefined,
};

/** The members are those that the library's contract names. What is done here is the double's. */
const build = (name: string): Members | null => {
  const spec = host.turboModules[name];
  const old = host.oldModules[name];
  const double = doubles[name];
  if (double === null || lacking.includes(name) || (!spec && !old)) return null;
  const module: Record<string, unknown> = {};
  for (const [member, { answer }] of Object.entries(spec?.functions ?? {}))
    module[member] = double && member in double ? double[member] : answers[answer];
  for (const member of old ?? []) module[member] = double?.[member] ?? answers.nothing;
  for (const event of spec?.events ?? []) module[event] = () => ({ remove: () => {} });
  // Constants stand in no contract of the old kind.
  if (old && double) Object.assign(module, double);
  return module;
};

const built = new Map<string, Members | null>();
const findTurboModule = (name: string): Members | null => {
  if (!built.has(name)) built.set(name, build(name));
  return built.get(name)!;
};

/** Views of the old kind, which React Native asks the native side about. */
const oldView = () => ({ bubblingEventTypes: {}, directEventTypes: {}, NativeProps: {}, Commands: {} });
const OLD_VIEWS = ['RNCMaskedView'];

Object.assign(globalThis, {
  __turboModuleProxy: findTurboModule,
  nativeModuleProxy: new Proxy(
    {},
    { get: (_, name) => (typeof name === 'string' ? (findTurboModule(name) ?? undefined) : undefined) },
  ),
  __nativeComponentRegistry__hasComponent: () => true,
  // An iPhone lists all views of the old kind at once, Android gives one at a time.
  RN$LegacyInterop_UIManager_getConstants: () =>
    isIos ? Object.fromEntries(OLD_VIEWS.map((name) => [name, oldView()])) : {},
  RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({ bubblingEventTypes: {}, directEventTypes: {} }),
  ...(!isIos && {
    RN$LegacyInterop_UIManager_getConstantsForViewManager: (name: string) =>
      OLD_VIEWS.includes(name) ? oldView() : null,
  }),
});
