import { when } from 'mobx';
import { onTestFinished } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import type { MessageFromPage } from '#/chart-page/messages/MessageFromPage';
import type { MessageToPage } from '#/chart-page/messages/MessageToPage';
import type { ChartParentComponent } from '#/features/charts/logic/ChartParentComponent';
import { WebViewBridge } from '#/features/charts/logic/WebViewBridge';
import { ChartViewModel } from '#/features/charts/view-models/ChartViewModel';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';

/** A chart of the app without its screen. In place of the page there is a list of what it was sent. */
export const openChart = (
  app: RootStore,
  symbol: string,
  parentComponent: ChartParentComponent = 'instrument',
  { isScreenFocused = true } = {},
) => {
  const webViewBridge = new WebViewBridge();
  const chart = new ChartViewModel(app.foregroundStore, {
    webViewBridge,
    symbol,
    parentComponent,
    isScreenFocused,
  });
  const messages: MessageToPage[] = [];
  const say = (message: MessageFromPage) => webViewBridge.onMessage(JSON.stringify(message));
  webViewBridge.attach({
    postMessage: (text) => {
      const message: MessageToPage = JSON.parse(text);
      messages.push(message);
      if (message.chartTheme) queueMicrotask(() => say({ themeLoaded: true }));
      if (message.initialBars ?? message.bars) queueMicrotask(() => say({ candlesLoaded: true }));
    },
  });
  chart.initializer.start();
  chart.setTheme(lightTheme);
  chart.onScreenFocusChange(isScreenFocused);
  onTestFinished(chart.initializer.clear);

  const until = (status: ChartViewModel['status']) => when(() => chart.status === status, { timeout: 5000 });
  return {
    chart,
    messages,
    say,
    until,
    /** The values of one key, in the order in which they were sent. */
    sent: <Key extends keyof MessageToPage>(key: Key) =>
      messages.flatMap((message) => (message[key] === undefined ? [] : [message[key]])) as NonNullable<
        MessageToPage[Key]
      >[],
    /** The page starts, and this waits for what the user then sees. */
    startPage: (status: ChartViewModel['status'] = 'shown') => {
      say({ webViewLoaded: true });
      say({ chartLoaded: true });
      return until(status);
    },
  };
};
