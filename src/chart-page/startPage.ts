import { ChartContext } from './ChartContext';
import { dispatchMessage } from './dispatchMessage';
import type { MessageHandlers } from './Layer';
import { layers } from './layers';
import type { Channel } from './openChannel';

export const startPage = ({ send, listen }: Channel): void => {
  // What fails with every price or frame is told once.
  const told = new Set<string>();
  const report = (message: string, error: unknown) => {
    const details = String(error);
    if (told.has(message + details)) return;
    told.add(message + details);
    send({ webViewError: { message, details } });
  };
  window.addEventListener('error', (event) => report('The page failed', event.error ?? event.message));
  window.addEventListener('unhandledrejection', (event) => report('The page failed', event.reason));

  let readers: MessageHandlers[] = [];
  listen((text) => dispatchMessage(text, readers, (key, error) => report(`Could not apply ${key}`, error)));
  // The app's answer cannot arrive before this function has ended, and with it the chart exists.
  send({ webViewLoaded: true });
  try {
    const context = new ChartContext(send, report);
    readers = layers.map((layer) => layer(context));
    send({ chartLoaded: true });
  } catch (error) {
    report('Could not create the chart', error);
  }
};
