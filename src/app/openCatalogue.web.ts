import { registerRootComponent } from 'expo';
import { buildValues } from '#/platform/lifecycle/buildValues';
import { splashScreen } from '#/platform/lifecycle/splashScreen';

/** In development, `/catalogue` shows the components of the kits in place of the app. */
export const openCatalogue = (): boolean => {
  const { pathname, search } = window.location;
  if (buildValues.APP_ENV !== 'dev' || !/^\/catalogue(\/|$)/.test(pathname)) return false;
  const { dir = 'ltr', text = '1' } = Object.fromEntries(new URLSearchParams(search));
  // Both are read once when the kits load, as on phones.
  document.documentElement.dir = dir;
  document.documentElement.style.fontSize = `${Number(text) * 100}%`;
  // Taken before the import: modules load when first used, and this one brings what imports need.
  const register = registerRootComponent;
  import('#/catalogue/FullCatalogue').then(({ FullCatalogue }) => {
    splashScreen.hide();
    register(FullCatalogue);
  });
  return true;
};
