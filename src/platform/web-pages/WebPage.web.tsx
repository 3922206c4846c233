import { type CSSProperties, useEffect, useRef } from 'react';
import { type HistoryEntry, leaveFrameSteps } from './leaveFrameSteps';
import type { WebPageProps } from './WebPage';

/** All that a page needs, except to send the whole app elsewhere. */
const PERMISSIONS =
  'allow-scripts allow-same-origin allow-forms allow-modals allow-downloads allow-popups allow-popups-to-escape-sandbox';

const STYLE: CSSProperties = { flex: 1, width: '100%', border: 0, background: '#fff' };

/** A page of the web within the app. Where it goes is its own affair, but it may say that it leads back here. */
export const WebPage = ({ address, testID, onNavigate, onLoadEnd }: WebPageProps) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const latest = useRef(onNavigate);
  latest.current = onNavigate;
  useEffect(() => {
    const { origin: speaker } = new URL(address, window.location.href);
    const hear = ({ origin, source, data }: MessageEvent) => {
      const isOwn = source !== null && source === frame.current?.contentWindow && origin === speaker;
      if (isOwn && typeof data?.returnAddress === 'string') latest.current(data.returnAddress);
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [address]);
  const entry = useRef<HistoryEntry>(undefined);
  useEffect(() => () => entry.current && leaveFrameSteps(entry.current), []);
  const onLoad = () => {
    entry.current ??= { id: window.history.state?.id, length: window.history.length };
    onLoadEnd();
  };
  return (
    <iframe
      ref={frame}
      data-testid={testID}
      src={address}
      title={new URL(address, window.location.href).host}
      sandbox={PERMISSIONS}
      referrerPolicy="no-referrer"
      onLoad={onLoad}
      style={STYLE}
    />
  );
};
