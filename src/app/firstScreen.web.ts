import { buildValues } from '#/platform/lifecycle/buildValues';

export const opensOnDiscover = (): boolean => window.location.pathname === '/discover';

export const opensOnHome = (): boolean => ['/', '/home'].includes(window.location.pathname);

export const opensCatalogue = (): boolean =>
  buildValues.APP_ENV === 'dev' && /^\/catalogue(\/|$)/.test(window.location.pathname);
