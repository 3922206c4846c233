import { inspect } from 'node:util';
import appConfig from '../../app.config.ts';
import { buildEnvironment, type DevelopmentFlags } from '../../environments/buildEnvironment.ts';
import { OPENING_AN_ACCOUNT } from '../../sandbox/routes/flags.ts';
import { startSandbox } from '../../sandbox/startSandbox.ts';
import { controlSandbox } from '../controlSandbox.ts';
import { ALL_TIPS_SEEN } from '../tips.ts';
import { createHands, until } from './createHands.ts';
import { createPointer } from './createPointer.ts';
import { readScreen } from './createScreen.ts';
import { createDevice, type Device } from './Device.ts';
import { describeNetwork } from './describeNetwork.ts';
import type { FaultKind } from './Host.ts';
import { paintPage, paintScreen } from './paint.ts';
import { type RunningApp, runApp } from './runApp.ts';
import type { Platform } from './View.ts';

type PhoneOptions = {
  /** The tests run once for each. */
  platform?: Platform;
  /** The newest screens, or those that users have. */
  screens?: DevelopmentFlags;
  /** What the flag service says, beside what it always does. */
  flags?: object;
  /** New clients register and apply in the app. */
  opensAccount?: boolean;
  /** Who is signed in from the start, by their name in the sandbox. */
  user?: string;
  device?: Partial<Device>;
  /** The address of a broker that runs already. Otherwise the phone has one of its own. */
  sandbox?: string;
  /** The broker's instruments and clock. */
  world?: Parameters<typeof startSandbox>[0];
  launchArguments?: object;
  /** Whether the device is new to the tips that lie over the screens. */
  coachMarks?: boolean;
};

/** A page that the app has opened in a browser over it. */
type Page = {
  readonly url: string;
  /** It leads back to the app with this link, or somebody closes it. */
  close(link?: string): void;
};

/** What the bundler calls the app's script. */
const BUNDLE_ADDRESS = /http:\/\/localhost:8081\/index\.ts\.bundle\?[^:)\s]*/g;

/** What the app itself writes begins with the name of a class or component. Some libraries do the same. */
const OWN_LINE = /^'?\[(?!Reanimated|Worklets|mobx|react-native|expo)/i;

/** These tell of this phone, or of a library's own code. The linter keeps the app from the last one. */
const EXPECTED = [
  'Cannot create devtools websocket connections in embedded environments',
  'Animated: `useNativeDriver` is not supported',
  '[Reanimated] Reduced motion setting is enabled on this device',
  '[Reanimated] Dependencies should only be used on the web',
];

const tell = (error: unknown): string => {
  const text = typeof error === 'string' ? error : inspect(error, { depth: 1 });
  return text.replaceAll(BUNDLE_ADDRESS, 'app.js');
};

/**
 * A phone with the app on it, a broker of its own, and somebody who holds it. `stop` fails when the app or a native
 * library had anything to complain of, so every test also watches for that.
 */
export const startPhone = async ({
  platform = process.env.PHONE as Platform,
  screens,
  flags,
  opensAccount,
  user,
  device: changes,
  sandbox,
  world,
  launchArguments,
  coachMarks,
}: PhoneOptions = {}) => {
  const ownSandbox = sandbox ? undefined : await startSandbox(world);
  const address = sandbox ?? ownSandbox!.address;
  const broker = controlSandbox(() => address);
  const allFlags = await broker.sandboxRequest('POST', '/flags', {
    ...(opensAccount && OPENING_AN_ACCOUNT),
    ...flags,
  });
  const device = createDevice(platform, changes);
  // The app has run before. At a first start it waits no longer for its flags than a busy machine may take.
  device.files.set('last-flags', new Map([['guest', JSON.stringify(allFlags)]]));
  if (!coachMarks) device.files.set('device', new Map([['education-key', ALL_TIPS_SEEN]]));
  const environment = buildEnvironment('dev', { sandbox: address, flags: screens });
  const settings = {
    manifest: { ...appConfig, extra: { ...appConfig.extra, environment } },
    launchArguments: {
      ...(user && { email: `${user}@sandbox.test`, password: 'sandbox' }),
      ...launchArguments,
    },
  };
  const faults: string[] = [];
  const lines: string[] = [];
  let app: RunningApp;
  let page: Page | undefined;
  let onChange = () => {};

  const fail = (kind: FaultKind, error: unknown) => {
    // React Native makes an error of each line that is written as one.
    if (kind === 'red box' && OWN_LINE.test((error as Error).message)) return;
    faults.push(`${kind}: ${tell(error)}`);
    onChange();
  };
  const log = (level: number, text: string) => {
    lines.push(text);
    const isWarning = level === 2 && !OWN_LINE.test(text);
    if (isWarning && !EXPECTED.some((part) => text.startsWith(part))) fail('warning', text);
  };
  const setAppState = (state: Device['appState']) => {
    device.appState = state;
    app.engine.emit('appStateDidChange', { app_state: state });
    if (platform === 'android') app.engine.emit('appStateFocusChange', state === 'active');
  };
  const leave = () => setAppState('background');
  const setOnline = (isOnline: boolean) => {
    device.isOnline = isOnline;
    app.engine.emit('netInfo.networkStatusDidChange', describeNetwork(device));
  };
  const openLink = (link: string) => app.engine.emit('url', { url: link });
  const browse = (url: string): Promise<string | null> =>
    new Promise((resolve) => {
      setAppState(platform === 'ios' ? 'inactive' : 'background');
      const close = (link?: string) => {
        page = undefined;
        onChange();
        // An iPhone hands the link to whoever has opened the page. Android opens the app with it.
        if (link && platform === 'android') openLink(link);
        setAppState('active');
        resolve(link ?? null);
      };
      page = { url, close };
      onChange();
    });

  const tellOfTap = (response: object) =>
    app.engine.emitExpo('ExpoNotificationsEmitter', 'onDidReceiveNotificationResponse', response);

  const start = async () => {
    const { launchNotification } = device;
    app = await runApp(device, settings, {
      fail,
      log,
      browse,
      leave,
      restart: () => void restart(),
      onChange: () => onChange(),
    });
    // The app can ask for the tap that has started it, and hears of it like of any other as well.
    if (launchNotification) tellOfTap(JSON.parse(launchNotification));
  };
  /** The app is ended, and started again from what it has kept. */
  const restart = async (changes: Partial<Device> = {}) => {
    app.end();
    Object.assign(device, { appState: 'active', isRTL: device.isRTLWanted }, changes);
    await start();
  };
  const failRejected = (error: unknown) => {
    app.engine.reportRejection(error);
    fail('unhandled rejection', error);
  };
  const paint = () => paintScreen(app.listRoots(), readScreen(device), app.views.keyboard.getTop());
  process.on('unhandledRejection', failRejected);
  await start();
  // From now on the phone keeps who is signed in.
  settings.launchArguments = { ...launchArguments };

  return {
    device,
    lines,
    /** What the app, React and the native libraries have complained of. */
    faults,
    listRoots: () => app.listRoots(),
    ...broker,
    ...createHands(() => app, faults),
    ...createPointer(() => app),
    restart,
    /** The app has been ended, and somebody taps a notification. */
    startByNotification: (data: Record<string, string>) =>
      restart({ launchNotification: JSON.stringify(describeTap(platform, data)) }),
    /** The phone is unfolded, or the app shares its screen. */
    resize: (size: Partial<Pick<Device, 'width' | 'height'>>) => {
      const { width, height } = device;
      Object.assign(device, size);
      if (width !== device.width || height !== device.height) app.resize();
    },
    /** A page that shows what the phone shows. */
    paint: () => paintPage(paint()),
    /** The same as a part of a page that has the style of `writeScreenStyle`. */
    paintScreen: paint,
    /** Has `paint` show the web views as they are now. */
    takePictures: () => app.takePictures(),
    /** Has somebody told whenever the phone may look different or has a new fault. */
    follow: (listener: () => void) => {
      onChange = listener;
    },
    /** Android's own way back. It closes the keyboard first, of which the app is not asked. */
    goBack: () => {
      const { keyboard } = app.views;
      if (keyboard.isUp()) keyboard.move(false);
      else app.engine.emit('hardwareBackPress');
    },
    /** The phone shows something else, and then the app again. */
    leave,
    comeBack: () => setAppState('active'),
    /** Another app opens this one with a link. */
    openLink,
    /** Somebody taps a notification while the app runs. */
    tapNotification: (data: Record<string, string>) => tellOfTap(describeTap(platform, data)),
    loseNetwork: () => {
      setOnline(false);
      app.cutNetwork();
    },
    findNetwork: () => setOnline(true),
    /** The phone's own colours, which the app follows as long as nobody has chosen others in it. */
    setDark: (isDark: boolean) => {
      device.isDark = isDark;
      app.engine.emit('appearanceChanged', { colorScheme: isDark ? 'dark' : 'light' });
    },
    /** The page that lies over the app, if there is one. */
    findPage: () => page,
    seePage: () =>
      until(
        () => page,
        () => 'The app has opened no page',
      ),
    stop: async (): Promise<void> => {
      app.end();
      process.off('unhandledRejection', failRejected);
      await ownSandbox?.close();
      if (faults.length > 0) throw new Error(`The phone reported:\n${faults.join('\n')}`);
    },
  };
};

/** As the phones hand it to the app. An iPhone keeps what the server has added beside the texts in the payload. */
const describeTap = (platform: Platform, data: Record<string, string>) => ({
  actionIdentifier: 'expo.modules.notifications.actions.DEFAULT',
  notification: {
    date: Date.now(),
    request: {
      identifier: crypto.randomUUID(),
      content: { title: 'News', body: 'News', data: platform === 'ios' ? null : data },
      trigger: { type: 'push', payload: data },
    },
  },
});

export type Phone = Awaited<ReturnType<typeof startPhone>>;
