import { isIOS } from '#/platform/device/isIOS';

const PAGE = 'WebChart.bundle/licenses.html';

/** The page with the licences of the open-source software in the app. It comes with the app. */
export const licencesPage: string = isIOS() ? PAGE : `file:///android_asset/${PAGE}`;
