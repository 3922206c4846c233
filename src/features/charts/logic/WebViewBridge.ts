import type { MessageFromPage } from '#/chart-page/messages/MessageFromPage';
import type { MessageToPage } from '#/chart-page/messages/MessageToPage';
import { logger } from '#/logging/logger';
import { readPageMessage } from './readPageMessage';

export type WebViewHandle = { postMessage: (text: string) => void };
export type WebViewErrorEvent = { code: number | string; description: string };
export type WebViewHttpErrorEvent = { statusCode: number; description: string };

/** The channel between one chart and its page. */
export class WebViewBridge {
  onReceiveMessageEvent: ((message: MessageFromPage) => void) | undefined = undefined;
  onErrorEvent: ((event: WebViewErrorEvent) => void) | undefined = undefined;
  onHttpErrorEvent: ((event: WebViewHttpErrorEvent) => void) | undefined = undefined;

  private handle: WebViewHandle | undefined = undefined;
  /** What waits for the page to listen. Nothing once it does. */
  private held: MessageToPage[] | undefined = [];

  readonly attach = (handle: WebViewHandle | null | undefined): void => {
    this.handle = handle ?? undefined;
  };

  readonly send = (message: MessageToPage): void => {
    if (!this.held) {
      this.handle?.postMessage(JSON.stringify(message));
      return;
    }
    // Bars that are replaced before the page has seen them need not be drawn.
    if (message.initialBars) this.held = this.held.filter(({ initialBars }) => !initialBars);
    this.held.push(message);
  };

  /** Another frame takes the place of the attached one, and does not listen yet. */
  expectNewPage(): void {
    this.held = [];
  }

  readonly onMessage = (text: string): void => {
    const message = readPageMessage(text);
    if (!message) {
      logger.warn('[WebViewBridge] The chart page sent something that is no sound message');
      return;
    }
    if (!message.webViewLoaded) {
      this.onReceiveMessageEvent?.(message);
      return;
    }
    const held = this.held ?? [];
    this.held = undefined;
    // The answers to this message go first: with type and theme known, the page draws its bars only once.
    this.onReceiveMessageEvent?.(message);
    held.forEach(this.send);
  };

  readonly onError = (event: WebViewErrorEvent): void => this.onErrorEvent?.(event);

  readonly onHttpError = (event: WebViewHttpErrorEvent): void => this.onHttpErrorEvent?.(event);
}
