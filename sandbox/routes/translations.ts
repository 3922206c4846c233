import type { Routes } from './Routes.ts';

/** Texts that replace those built into the app. */
export const translations: Routes = (server) => {
  server.get('/translations/:locale', () => ({}));
};
