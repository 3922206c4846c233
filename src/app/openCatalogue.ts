import { registerRootComponent } from 'expo';
import { splashScreen } from '#/platform/lifecycle/splashScreen';

/** Shows the components of the kits in place of the app. */
export const openCatalogue = async (): Promise<void> => {
  const { dir = 'ltr', text = '1' } = Object.fromEntries(new URLSearchParams(window.location.search));
  // Both are read once when the kits load, as on phones.
  document.documentElement.dir = dir;
  document.documentElement.style.fontSize = `${Number(text) * 100}%`;
  const { FullCatalogue } = await import('#/catalogue/FullCatalogue');
  splashScreen.hide();
  registerRootComponent(FullCatalogue);
};
