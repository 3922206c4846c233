import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Browser, Page } from 'playwright-core';
import { PHONE_PAGES } from '../../scripts/buildPhones.ts';
import { PACKAGED_PAGES } from '../../scripts/writePackagedPages.ts';
import { recordPaintedTexts } from '../readChart.ts';
import { launchBrowser } from '../startApp.ts';
import type { Device } from './Device.ts';
import type { Engine } from './Host.ts';
import { isHidden } from './isHidden.ts';
import type { Frame, View } from './View.ts';

type Surroundings = {
  readonly device: Device;
  findEngine(): Engine;
  after(milliseconds: number, run: () => void): void;
  readFrame(view: View): Frame;
  fail(error: unknown): void;
};

type Source = { uri?: string };

/** Only the pages of a test are kept from the ports of a developer's own sandbox. */
const OUT_OF_TESTS = process.env.VITEST ? [] : ['--host-resolver-rules='];

/** Android tells no more than that of a page that speaks. */
const findOrigin = (page: Page): string => {
  const { protocol, origin } = new URL(page.url());
  return protocol === 'file:' ? 'file://' : origin;
};

let browser: Promise<Browser> | undefined;

/** A browser's pages in the place of the phone's web views, with what react-native-webview puts into each. */
export const createWebViews = ({ device, findEngine, after, readFrame, fail }: Surroundings) => {
  const pages = new Map<View, Page>();
  let hasEnded = false;
  const isIos = device.platform === 'ios';
  const tell = (view: View, name: string, payload: object) =>
    after(0, () => view.current && findEngine().dispatch(view, name, payload));

  const open = async (view: View) => {
    const { source, newSource, injectedJavaScript, messagingEnabled } = view.current!.props;
    const address = ((newSource ?? source) as Source | undefined)?.uri ?? '';
    const packaged = address.split(`${PACKAGED_PAGES}/`)[1];
    const { width, height } = readFrame(view);
    browser ??= launchBrowser(['--allow-file-access-from-files', ...OUT_OF_TESTS]);
    const page = await (await browser).newPage({
      viewport: { width: Math.max(1, Math.round(width)), height: Math.max(1, Math.round(height)) },
    });
    await recordPaintedTexts(page);
    if (!view.current || hasEnded) return page.close();
    pages.set(view, page);
    const describe = async () => ({
      // Android has a name of its own for what lies in the app.
      url: packaged && !isIos ? address + new URL(page.url()).hash : page.url(),
      title: await page.title().catch(() => ''),
      loading: false,
      canGoBack: false,
      canGoForward: false,
    });
    page.on('pageerror', fail);
    await page.exposeFunction('postToApp', async (data: string) =>
      tell(view, 'topMessage', { ...(await describe()), ...(!isIos && { url: findOrigin(page) }), data }),
    );
    if (messagingEnabled)
      await page.addInitScript(() => {
        const scope = window as unknown as { postToApp(text: string): void };
        Object.assign(window, {
          ReactNativeWebView: { postMessage: (text: string) => scope.postToApp(text) },
        });
      });
    page.on('framenavigated', async (frame) => {
      if (!isIos || frame !== page.mainFrame()) return;
      const asked = {
        lockIdentifier: 1,
        navigationType: 'other',
        mainDocumentURL: page.url(),
        isTopFrame: true,
      };
      tell(view, 'topShouldStartLoadWithRequest', { ...(await describe()), ...asked });
    });
    tell(view, 'topLoadingStart', await describe());
    await page.goto(packaged ? pathToFileURL(join(PHONE_PAGES, PACKAGED_PAGES, packaged)).href : address);
    if (injectedJavaScript) await page.evaluate(String(injectedJavaScript));
    tell(view, 'topLoadingFinish', await describe());
  };

  const close = (view: View) => {
    pages
      .get(view)
      ?.close()
      .catch(() => {});
    pages.delete(view);
  };

  return {
    onMounted: (view: View) => {
      // A page that is closed while it loads fails to load, and nobody waits for it any more.
      if (view.name !== 'RNCWebView') return;
      open(view).catch((error) => view.current && !hasEnded && fail(error));
    },
    onUnmounted: close,
    /** What the app says to a page. The phones' two kinds of web views tell it in different places. */
    post: (view: View, text: string) => {
      pages
        .get(view)
        ?.evaluate(
          ([data, toWindow]) => {
            (toWindow ? window : document).dispatchEvent(new MessageEvent('message', { data }));
          },
          [text, isIos] as const,
        )
        .catch(() => {});
    },
    findPage: (view: View) => pages.get(view),
    /** What the pages on the screen look like now, for whoever paints the screen. */
    takePictures: async (): Promise<void> => {
      const shown = [...pages].filter(([{ current }]) => current && !isHidden(current));
      await Promise.all(
        shown.map(async ([view, page]) => {
          // The page may close meanwhile.
          const picture = await page.screenshot().catch(() => undefined);
          if (picture) view.picture = `data:image/png;base64,${picture.toString('base64')}`;
        }),
      );
    },
    end: () => {
      hasEnded = true;
      [...pages.keys()].forEach(close);
    },
  };
};
