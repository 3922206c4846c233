import type { Routes } from './Routes.ts';

export const bff: Routes = (server) => {
  server.get('/bff/v1/version-update/current', () => ({ minVersionCode: 1 }));
  server.get('/bff/v1/geolocation/guest/ip-info', () => ({ countryCode: 'GB' }));
};
