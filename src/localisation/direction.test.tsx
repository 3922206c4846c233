import { act, cleanup, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { reloadApp } from '#/platform/lifecycle/reloadApp';

vi.mock('#/platform/lifecycle/reloadApp', () => ({ reloadApp: vi.fn() }));

/** Loads the page again: what the browser keeps is still there. */
const openPage = async () => {
  cleanup();
  window.dispatchEvent(new Event('pagehide'));
  document.documentElement.removeAttribute('dir');
  vi.resetModules();
  const { LocaleProvider } = await import('./LocaleProvider');
  const { LocaleContext } = await import('./LocaleContext');
  const { localisationActions } = await import('./localisationActions');
  const { languageListData } = await import('./logic/languages');
  const { rtlRestartService } = await import('./RtlRestartService');
  render(
    <LocaleProvider>
      <LocaleContext.Consumer>{(locale) => `in ${locale?.languageTag}`}</LocaleContext.Consumer>
    </LocaleProvider>,
  );
  const choose = (name: keyof typeof languageListData) =>
    act(() => localisationActions.setAppLocalisation(languageListData[name]));
  return { choose, rtlRestartService };
};

beforeEach(() => {
  vi.mocked(reloadApp).mockReset().mockResolvedValue();
});

afterEach(() => {
  cleanup();
  window.dispatchEvent(new Event('pagehide'));
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  localStorage.clear();
});

it('another language of the same direction comes in place, once its texts are there', async () => {
  const { choose } = await openPage();
  expect(screen.queryByText('in en')).not.toBeNull();
  choose('Deutsch');
  expect(screen.queryByText('in en')).not.toBeNull();
  expect(await screen.findByText('in de')).toBeTruthy();
  expect(reloadApp).not.toHaveBeenCalled();
});

it('a language of the other direction takes the screens down and starts the app again, once', async () => {
  const { choose, rtlRestartService } = await openPage();
  rtlRestartService.resumeFlowAfterRestart();
  choose('العربية');
  expect(screen.queryByText(/^in/)).toBeNull();
  expect(rtlRestartService.requestRestart(false)).toBe(false);
  await waitFor(() => expect(reloadApp).toHaveBeenCalledOnce());

  const next = await openPage();
  expect(document.documentElement.dir).toBe('rtl');
  expect(await screen.findByText('in ar')).toBeTruthy();
  expect(next.rtlRestartService).toMatchObject({ appliedRTL: true, isRelaunchedToResumeFlow: true });

  expect((await openPage()).rtlRestartService.isRelaunchedToResumeFlow).toBe(false);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(reloadApp).toHaveBeenCalledOnce();
});

it('a direction that is only tried out holds until it is changed back, and leads nobody back', async () => {
  const { rtlRestartService } = await openPage();
  rtlRestartService.resumeFlowAfterRestart();
  rtlRestartService.requestDirectionFlip(true);
  await waitFor(() => expect(reloadApp).toHaveBeenCalledOnce());

  const next = await openPage();
  expect(next.rtlRestartService.isRelaunchedToResumeFlow).toBe(false);
  expect(document.documentElement.dir).toBe('rtl');
  expect(await screen.findByText('in en')).toBeTruthy();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(reloadApp).toHaveBeenCalledOnce();
});

it('brings the screens back when the app cannot start again, and tries no second time', async () => {
  vi.mocked(reloadApp).mockRejectedValue(new Error('no update service'));
  const { choose, rtlRestartService } = await openPage();
  rtlRestartService.resumeFlowAfterRestart();
  choose('العربية');
  expect(await screen.findByText('in ar')).toBeTruthy();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(reloadApp).toHaveBeenCalledOnce();
  expect((await openPage()).rtlRestartService.isRelaunchedToResumeFlow).toBe(false);
});

it('stays where it is in a browser that keeps nothing, where it would start again for ever', async () => {
  const { choose } = await openPage();
  const setItem = () => {
    throw new Error('denied');
  };
  vi.stubGlobal('localStorage', { getItem: () => null, setItem, removeItem: () => {} });
  choose('العربية');
  expect(await screen.findByText('in ar')).toBeTruthy();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(reloadApp).not.toHaveBeenCalled();
});

it('a browser in Arabic begins from right to left', async () => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('ar-EG');
  vi.spyOn(navigator, 'languages', 'get').mockReturnValue(['ar-EG', 'en']);
  await openPage();
  expect(document.documentElement.dir).toBe('rtl');
  expect(await screen.findByText('in ar')).toBeTruthy();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(reloadApp).not.toHaveBeenCalled();
});
