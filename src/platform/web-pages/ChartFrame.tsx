import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';
import { findPackagedPage, isPackagedPage } from './packagedPages';

type ChartFrameHandle = {
  /** What is posted before the page has said that it listens is lost. */
  postMessage: (text: string) => void;
};

export type ChartFrameProps = {
  ref?: Ref<ChartFrameHandle>;
  testID?: string;
  /** What a screen reader calls it. */
  title: string;
  /** In which the page names months and days. */
  language: string;
  style?: StyleProp<ViewStyle>;
  /** The page has sent this. The frame may load it anew at any time, and it then starts from nothing. */
  onMessage: (text: string) => void;
  onError: (error: { code: number; description: string }) => void;
  /** Browsers do not tell the status, and call `onError`. */
  onHttpError: (error: { statusCode: number; description: string }) => void;
};

const PAGE = 'chart.html';
const SOURCE = { uri: findPackagedPage(PAGE) };
const ANY_ORIGIN = ['*'];

/** The chart page that comes with the app. No other page loads in here, and no other is heard. */
export const ChartFrame = ({
  ref,
  testID,
  title,
  language,
  style,
  onMessage,
  onError,
  onHttpError,
}: ChartFrameProps) => {
  const page = useRef<WebView>(null);
  const [losses, setLosses] = useState(0);
  const startAnew = () => setLosses((count) => count + 1);
  useImperativeHandle(ref, () => ({ postMessage: (text) => page.current?.postMessage(text) }), []);
  return (
    <WebView
      key={`${language} ${losses}`}
      ref={page}
      testID={testID}
      accessibilityLabel={title}
      source={SOURCE}
      // On iOS the address is a path in the app's bundle, which can have no fragment.
      injectedJavaScript={`location.replace(${JSON.stringify(`#${language}`)}); true;`}
      // What is not listed here goes to the phone unasked, whatever it is. The next line decides instead.
      originWhitelist={ANY_ORIGIN}
      onShouldStartLoadWithRequest={({ url }) => isPackagedPage(url, PAGE)}
      setSupportMultipleWindows={false}
      // Android names only the origin of who speaks, and a file has none to speak of.
      onMessage={({ nativeEvent: { url, data } }) => /^(?!file:)[a-z]+:/i.test(url) || onMessage(data)}
      onError={({ nativeEvent }) => onError(nativeEvent)}
      onHttpError={({ nativeEvent }) => onHttpError(nativeEvent)}
      // A phone that is short of memory ends the process of a web view, which then stays blank.
      onContentProcessDidTerminate={startAnew}
      onRenderProcessGone={startAnew}
      containerStyle={[{ flex: 0 }, style]}
      style={{ backgroundColor: 'transparent' }}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      bounces={false}
      overScrollMode="never"
      setBuiltInZoomControls={false}
      nestedScrollEnabled
    />
  );
};
