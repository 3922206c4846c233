import { licencesPage } from '#/platform/web-pages/licencesPage';
import { decideNavigation } from './decideNavigation';

/** Whether a page may be the first of a web view. Browsers and Android load that one without asking. */
export const mayShowPage = (address: string, isDevelopment: boolean): boolean =>
  address === licencesPage || (decideNavigation(address, isDevelopment) === 'page' && URL.canParse(address));
