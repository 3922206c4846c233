import { readFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import { WebSocketServer } from 'ws';
import type { Touch } from '../../test/phone/gestures/createGestures.ts';
import { writeScreenStyle } from '../../test/phone/paint.ts';
import type { Phone } from '../../test/phone/startPhone.ts';
import type { Point } from '../../test/phone/View.ts';
import { buildPhones } from '../buildPhones.ts';

/** What the page says with an action. Each takes what it needs of it. */
type Details = { at: Point; by: Point; key: string; isOn: boolean; link?: string };

/** The screen is painted no more often than this, and its web views are looked at no more often than that. */
const FRAME_MS = 50;
const WEB_VIEWS_MS = 1000;

type Actions = { readonly [Name in string]?: (details: Details) => unknown };

const createActions = (phone: Phone): Actions => {
  let finger: Touch | undefined;
  return {
    touch: ({ at }) => {
      finger = phone.touch(at);
    },
    move: ({ at }) => finger?.move(at),
    lift: () => finger?.lift(),
    scroll: ({ at, by }) => phone.scroll(at, by),
    pressKey: ({ key }) => phone.pressKey(key),
    goBack: () => {
      const page = phone.findPage();
      if (page) page.close();
      else phone.goBack();
    },
    closePage: ({ link }) => phone.findPage()?.close(link),
    isAway: ({ isOn }) => (isOn ? phone.leave() : phone.comeBack()),
    isDark: ({ isOn }) => phone.setDark(isOn),
    isOffline: ({ isOn }) => (isOn ? phone.loseNetwork() : phone.findNetwork()),
  };
};

/** What the page shows. */
const describe = (phone: Phone, isBuilding: boolean): string => {
  const { device, faults } = phone;
  return JSON.stringify({
    screen: phone.paintScreen(),
    page: phone.findPage()?.url,
    faults,
    isBuilding,
    hasBackButton: device.platform === 'android',
    switches: {
      isAway: device.appState !== 'active',
      isDark: device.isDark,
      isOffline: !device.isOnline,
    },
  });
};

/** Serves a page that shows a phone, and takes what a developer does there. */
export const servePhone = async (phone: Phone, port: number): Promise<Server> => {
  const html = readFileSync(new URL('page.html', import.meta.url), 'utf8');
  const page = html.replace('/* screen */', writeScreenStyle);
  const server = createServer((_request, response) =>
    response.setHeader('Content-Type', 'text/html; charset=utf-8').end(page),
  );
  const viewers = new WebSocketServer({ server });

  let shown = '';
  let isBuilding = false;
  let isDue = false;
  const show = () => {
    isDue = false;
    const state = describe(phone, isBuilding);
    if (state === shown) return;
    shown = state;
    for (const viewer of viewers.clients) viewer.send(state);
  };
  const showSoon = () => {
    if (isDue || viewers.clients.size === 0) return;
    isDue = true;
    setTimeout(show, FRAME_MS);
  };
  phone.follow(showSoon);

  /** With the code as it is now. */
  const restart = async () => {
    isBuilding = true;
    showSoon();
    try {
      await buildPhones();
    } finally {
      isBuilding = false;
    }
    await phone.restart();
  };
  const actions: Actions = { ...createActions(phone), restart };

  viewers.on('connection', (viewer) => {
    shown = '';
    showSoon();
    viewer.on('message', async (message) => {
      const { action, ...details } = JSON.parse(String(message));
      await actions[action]?.(details);
      showSoon();
    });
  });
  const pictures = setInterval(async () => {
    if (viewers.clients.size === 0) return;
    await phone.takePictures();
    showSoon();
  }, WEB_VIEWS_MS);
  server.on('close', () => clearInterval(pictures));

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, '127.0.0.1', resolve);
  });
  return server;
};
