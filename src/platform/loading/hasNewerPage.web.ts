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
