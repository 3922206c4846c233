import type { MessageFromPage } from './messages/MessageFromPage';

export type Channel = {
  /** A message has exactly one key. */
  send(message: MessageFromPage): void;
  listen(listener: (text: unknown) => void): void;
};

type PhoneWindow = { ReactNativeWebView?: { postMessage(text: string): void } };

/** The way to the app: through the web view on phones, to the parent window in browsers. */
export const openChannel = (): Channel => {
  const isFramed = window.parent !== window;
  return {
    send(message) {
      const text = JSON.stringify(message);
      // A sandboxed frame cannot know its parent's origin.
      if (isFramed) window.parent.postMessage(text, '*');
      else (window as PhoneWindow).ReactNativeWebView?.postMessage(text);
    },
    listen(listener) {
      const onMessage = (event: Event) => {
        const { source, data } = event as MessageEvent;
        // Every window can post to a frame. What a web view delivers has no source.
        if (source !== (isFramed ? window.parent : null)) return;
        // An event that bubbles would be heard twice.
        event.stopPropagation();
        listener(data);
      };
      // iOS and browsers deliver on the window, Android on the document.
      window.addEventListener('message', onMessage);
      document.addEventListener('message', onMessage);
    },
  };
};
