/*
 * Runs the web page component against a real view model, with a stub in place of the page that
 * records the props it receives. The first test plays the page's part by calling those props, and
 * follows the loading cover and the link decisions. The second checks that unsuitable first
 * addresses render nothing.
 */
import { act, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { expect, it, vi } from 'vitest';
import { openLink } from '#/platform/web-pages/openLink';
import type { WebPageProps } from '#/platform/web-pages/WebPage';
import { BaseWebViewViewModel } from '../view-models/BaseWebViewViewModel';
import { WebViewContent } from './WebViewContent';

/**
 * The stub writes here on each render, so a test can call the newest callbacks.
 */
const page = vi.hoisted(() => ({ current: undefined as WebPageProps | undefined }));

vi.mock('#/platform/web-pages/openLink', () => ({ openLink: vi.fn(async () => {}) }));
vi.mock('#/platform/animation/Beating', () => ({ Beating: () => null }));
vi.mock('#/platform/web-pages/WebPage', () => ({
  WebPage: (props: WebPageProps) => {
    page.current = props;
    return null;
  },
}));

it('covers a page until it has loaded, and decides where its links lead', () => {
  const viewModel = new BaseWebViewViewModel();
  const onReturn = vi.fn();
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <WebViewContent viewModel={viewModel} onReturn={onReturn} />
    </SafeAreaInsetsContext>,
  );
  screen.getByTestId('logo-loader-view');
  // Without a source there is a cover but no page yet.
  expect(page.current).toBeUndefined();

  act(() => viewModel.setSource({ uri: 'https://www.zelvarin.com/help' }));
  screen.getByTestId('logo-loader-view');
  act(() => page.current?.onLoadEnd());
  expect(screen.queryByTestId('logo-loader-view')).toBeNull();
  act(() => page.current?.onReload());
  screen.getByTestId('logo-loader-view');

  // Only the first target may load in the page. The second goes to openLink, the third calls
  // onReturn and the last does neither, hence one call of each.
  const targets = ['https://www.zelvarin.com/faq', 'tel:+441234567890', 'zelvarin://done', 'other://app'];
  expect(targets.map((target) => page.current?.onNavigate(target))).toEqual([true, false, false, false]);
  expect(openLink).toHaveBeenCalledExactlyOnceWith('tel:+441234567890');
  expect(onReturn).toHaveBeenCalledOnce();
});

it.each([
  'javascript:alert(1)',
  'file:///etc/hosts',
  'http://www.zelvarin.org.example',
  '/fees',
  'https://',
  '',
])('does not open "%s" as its first page', (uri) => {
  // The first test leaves its props here, which would otherwise pass for a page opened by this
  // case.
  page.current = undefined;
  const { container } = render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <WebViewContent viewModel={new BaseWebViewViewModel({ uri })} />
    </SafeAreaInsetsContext>,
  );
  // Empty markup rules out the loading cover too, which a view model without a source would show.
  expect([page.current, container.innerHTML]).toEqual([undefined, '']);
});
