import { isIOS } from '#/platform/device/isIOS';

const FOLDER = 'WebChart.bundle';

/** Where a phone's web view finds a page that comes with the app. On iOS that is a path in the app's bundle. */
export const findPackagedPage = (name: string): string =>
  isIOS() ? `${FOLDER}/${name}` : `file:///android_asset/${FOLDER}/${name}`;

/** Whether an address that a web view names is that page. */
export const isPackagedPage = (address: string, name: string): boolean => {
  const [path = ''] = address.split(/[?#]/);
  return isIOS()
    ? path.startsWith('file:///') && path.endsWith(`.app/${FOLDER}/${name}`)
    : path === findPackagedPage(name);
};
