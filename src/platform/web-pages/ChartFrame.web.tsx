import { type CSSProperties, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import type { ChartFrameProps } from './ChartFrame';
import { readChartAddress } from './readChartAddress';

/** The frame keeps the colour schemes of the page in it. Otherwise the browser gives it an opaque ground. */
const STYLE: CSSProperties = { flex: 1, width: '100%', minHeight: 0, border: 0, colorScheme: 'dark light' };

/** Of a message from the frame. */
const LONGEST_WAY_MS = 2000;

/**
 * The chart page that comes with the app. It may run its script and nothing more: it has no origin, so the
 * app's storage and tokens are closed to it, and it is known by its window alone.
 */
export const ChartFrame = ({ ref, testID, title, language, style, onMessage, onError }: ChartFrameProps) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const loaded = useRef<HTMLIFrameElement>(null);
  const [losses, setLosses] = useState(0);
  const heard = useRef<HTMLIFrameElement>(null);
  const latest = useRef({ onMessage, onError });
  latest.current = { onMessage, onError };

  useImperativeHandle(
    ref,
    () => ({ postMessage: (text) => frame.current?.contentWindow?.postMessage(text, '*') }),
    [],
  );
  useLayoutEffect(() => {
    const hear = ({ source, data }: MessageEvent) => {
      const isOwn = source !== null && source === frame.current?.contentWindow;
      if (!isOwn || typeof data !== 'string') return;
      heard.current = frame.current;
      latest.current.onMessage(data);
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, []);

  return (
    <View style={style}>
      <iframe
        // A frame that is given another address would add a step to the browser's history.
        key={`${language} ${losses}`}
        ref={frame}
        data-testid={testID}
        src={`${readChartAddress()}#${language}`}
        title={title}
        sandbox="allow-scripts"
        referrerPolicy="no-referrer"
        onLoad={({ currentTarget }) => {
          // Nothing tells what a frame has loaded the second time, so it makes way for a new one.
          if (loaded.current === currentTarget) setLosses((count) => count + 1);
          loaded.current = currentTarget;
          // A browser's own error page loads like any other, but the chart page has spoken by then.
          setTimeout(() => {
            if (frame.current !== currentTarget || heard.current === currentTarget) return;
            latest.current.onError({ code: 0, description: 'What has loaded is not the chart page' });
          }, LONGEST_WAY_MS);
        }}
        style={STYLE}
      />
    </View>
  );
};
