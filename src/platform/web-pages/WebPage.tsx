import { useRef, useState } from 'react';
import { WebView } from 'react-native-webview';
import { isIOS } from '#/platform/device/isIOS';
import { createReloadRule } from './createReloadRule';

export type WebPageProps = {
  address: string;
  testID?: string;
  /** The page wants to go somewhere. Answers whether it may. */
  onNavigate: (address: string) => boolean;
  /** The page loads once more by itself. */
  onReload: () => void;
  /** The page is there, or could not be loaded. */
  onLoadEnd: () => void;
  allowsApplePay?: boolean;
};

const ANY_ORIGIN = ['*'];

/** A page of the web within the app. */
export const WebPage = ({
  address,
  testID,
  onNavigate,
  onReload,
  onLoadEnd,
  allowsApplePay = false,
}: WebPageProps) => {
  const page = useRef<WebView>(null);
  const [mustReload] = useState(createReloadRule);
  return (
    <WebView
      ref={page}
      testID={testID}
      source={{ uri: address }}
      // What is not listed here goes to the phone unasked, whatever it is. `onNavigate` decides instead.
      originWhitelist={ANY_ORIGIN}
      onShouldStartLoadWithRequest={({ url }) => onNavigate(url)}
      onLoadEnd={({ nativeEvent }) => {
        const hasFailed = 'code' in nativeEvent;
        if (isIOS() || hasFailed || !mustReload(nativeEvent.title)) onLoadEnd();
        else {
          onReload();
          page.current?.reload();
        }
      }}
      pullToRefreshEnabled
      allowsInlineMediaPlayback
      enableApplePay={allowsApplePay}
    />
  );
};
