// It installs what loads the files of an `import()`.
// Needed until expo exports this by name: the path leads into the package's sources.
import 'expo/src/async-require/index';
import { loadPersistently } from '#/platform/loading/loadPersistently';
import { whenPageScriptsRan } from '#/platform/loading/whenPageScriptsRan';
import { opensCatalogue } from './firstScreen';
import { startUp } from './startUp';

/** The stores start while the code of the screens is still on its way. */
export const openApp = async (): Promise<void> => {
  if (opensCatalogue()) {
    const { openCatalogue } = await import('./openCatalogue');
    openCatalogue();
    return;
  }
  const regionalStart = startUp();
  await whenPageScriptsRan();
  const { showApp } = await loadPersistently(() => import('./showApp'));
  showApp(regionalStart);
};
