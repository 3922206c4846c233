import { appState } from './appState';

const CHECK_INTERVAL_MS = 300_000;

/** Each build names its scripts anew. */
export const listScripts = (page: Document): string =>
  [...page.querySelectorAll('link[as=script]')].map((link) => link.getAttribute('href')).join();

export const hasNewerPage = async (): Promise<boolean> => {
  const response = await fetch('/', { cache: 'no-store' });
  const page = new DOMParser().parseFromString(await response.text(), 'text/html');
  const scripts = listScripts(page);
  // A hotel's login page has none.
  return response.ok && scripts !== '' && scripts !== listScripts(document);
};

/** The server is asked when people come back to the page. */
export const onUpdateInstalled = (listener: () => void): (() => void) => {
  let checkedAt = Date.now();
  return appState.subscribe(async (status) => {
    if (status !== 'active' || Date.now() - checkedAt < CHECK_INTERVAL_MS) return;
    checkedAt = Date.now();
    try {
      if (await hasNewerPage()) listener();
    } catch {
      // Without a network there is nothing new.
    }
  });
};
