import { licencesPage } from '#/platform/web-pages/licencesPage';
import { prefix } from './scaUrl';

/** "page": within the page; "phone": whatever the phone opens it with; "app": the page leads back; "nowhere". */
type Target = 'page' | 'phone' | 'app' | 'nowhere';

const WEB = /^(https|about|blob):/i;
const THIS_MACHINE = /^http:\/\/(localhost|127\.0\.0\.1)(:\d+)?([/?#]|$)/i;
const PHONE = /^(mailto|tel|sms):/i;

/** Where a link of a page may lead. Pages can name any address, of other apps and files too. */
export const decideNavigation = (address: string, isDevelopment: boolean): Target => {
  if (WEB.test(address) || (isDevelopment && THIS_MACHINE.test(address))) return 'page';
  if (PHONE.test(address)) return 'phone';
  if (address.startsWith(prefix)) return 'app';
  // The phone gives the packaged page an address of its own.
  const isLicencesPage = /^file:/i.test(address) && address.endsWith(licencesPage.replace(/^file:/, ''));
  return isLicencesPage ? 'page' : 'nowhere';
};
