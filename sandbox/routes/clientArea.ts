import type { Routes } from './Routes.ts';

export const clientArea: Routes = (server) => {
  server.get('/client-area/translations/:locale', () => ({}));
  server.get('/client-area/api/licence/config', () => ({ defaultLicence: 'scb' }));
};
