/*
 * Tests the chart frame of phones and that of browsers. For phones, the web view is a mock that
 * draws nothing and leaves its latest props in a shared object, so that a test can call the
 * handlers as the phone would. For browsers, a real iframe is rendered and driven by message and
 * load events. Both frames must ignore foreign pages and replace a page that is lost.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import type { WebViewProps } from 'react-native-webview';
import { expect, test, vi } from 'vitest';
import { ChartFrame as PhoneFrame } from './ChartFrame.tsx';
import { ChartFrame as BrowserFrame } from './ChartFrame.web';

/**
 * Hoisted, because the mock factories below run before ordinary constants of this module exist.
 */
const phone = vi.hoisted(() => ({ isIOS: false, starts: 0, view: {} as Required<WebViewProps> }));
vi.mock('#/platform/device/isIOS', () => ({ isIOS: () => phone.isIOS }));
vi.mock('react-native-webview', () => ({
  WebView: (props: Required<WebViewProps>) => {
    phone.view = props;
    // The initializer runs once for each mount, so this counts new web views and not mere renders.
    useState(() => phone.starts++);
    return null;
  },
}));

const createProps = () => ({
  title: 'Chart',
  language: 'de',
  onMessage: vi.fn(),
  onError: vi.fn(),
  onHttpError: vi.fn(),
});

const IN_APP = 'file:///private/var/containers/Bundle/Application/1/Zelvarin.app';

test.each([
  [false, 'file:///android_asset/WebChart.bundle/chart.html#de', true],
  [false, 'file:///sdcard/WebChart.bundle/chart.html', false],
  [false, 'https://example.test/#file:///android_asset/WebChart.bundle/chart.html', false],
  [true, `${IN_APP}/WebChart.bundle/chart.html`, true],
  [true, `${IN_APP}/WebChart.bundle/licenses.html`, false],
  [true, 'https://example.test/Zelvarin.app/WebChart.bundle/chart.html', false],
])('on a phone (iOS: %s), may %s load? %s', (isIOS, url, mayLoad) => {
  phone.isIOS = isIOS;
  render(<PhoneFrame {...createProps()} />);
  expect(phone.view.onShouldStartLoadWithRequest({ url } as never)).toBe(mayLoad);
  // An address that the list does not hold is opened by the phone without that question.
  expect(phone.view.originWhitelist).toEqual(['*']);
});

test('on a phone, a page of the web is not heard', () => {
  const props = createProps();
  render(<PhoneFrame {...props} />);
  for (const url of [`${IN_APP}/WebChart.bundle/chart.html`, 'null', 'https://example.test']) {
    phone.view.onMessage({ nativeEvent: { url, data: url.slice(0, 4) } } as never);
  }
  // The first four letters tell the addresses apart: 'http' is missing, so the web page was
  // dropped.
  expect(props.onMessage.mock.calls).toEqual([['file'], ['null']]);
});

test.each(['onContentProcessDidTerminate', 'onRenderProcessGone'] as const)(
  'on a phone, a web view whose process has ended is replaced (%s)',
  (event) => {
    render(<PhoneFrame {...createProps()} />);
    // The count runs on from test to test, so only the difference matters.
    const { starts } = phone;
    act(() => phone.view[event]({} as never));
    expect(phone.starts).toBe(starts + 1);
  },
);

test('in a browser only the own frame is heard, and one that loads a second page is replaced', () => {
  const props = createProps();
  render(<BrowserFrame {...props} />);
  const findFrame = () => screen.getByTitle<HTMLIFrameElement>('Chart');
  const first = findFrame();
  const own = {} as Window;
  // A known object as the frame's window lets the messages below name their sender exactly.
  Object.defineProperty(first, 'contentWindow', { value: own });
  const say = (source: Window | null, data: unknown) =>
    fireEvent(window, Object.assign(new Event('message'), { source, data }));
  say(window, 'forged');
  say(null, 'forged');
  say(own, { not: 'a text' });
  say(own, 'true');
  expect(props.onMessage.mock.calls).toEqual([['true']]);
  expect(first.getAttribute('sandbox')).toBe('allow-scripts');

  fireEvent.load(first);
  // The first load is the chart page itself. The second on the same element changes the key, and
  // React mounts a new iframe.
  fireEvent.load(first);
  expect(findFrame()).not.toBe(first);
  // This window belonged to the replaced frame, so it no longer counts as the own one.
  say(own, 'forged');
  expect(props.onMessage).toHaveBeenCalledOnce();
});

test('in a browser a frame that has gone leaves no listener to hold on to its chart', () => {
  const [add, remove] = [vi.spyOn(window, 'addEventListener'), vi.spyOn(window, 'removeEventListener')];
  render(<BrowserFrame {...createProps()} />).unmount();
  // A listener goes only if the same function is passed again, so the arguments of both calls must
  // match.
  expect(remove.mock.calls).toContainEqual(add.mock.calls.find(([name]) => name === 'message'));
  for (const spy of [add, remove]) spy.mockRestore();
});
