import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { findPageAddress } from '../logic/findPageAddress';
import { BaseWebViewViewModel } from '../view-models/BaseWebViewViewModel';
import { useLicense } from './useLicense';

/** For observing components. Without a link it is the page that the app knows by its title. */
export const useWebViewViewModel = ({
  title,
  link,
}: {
  title: string;
  link?: string;
}): BaseWebViewViewModel => {
  const { locale, strings } = useStores().localeStore;
  const { legalDocumentsLink } = useLicense();
  const uri = link ?? findPageAddress(title, { strings, locale, legalDocumentsLink });
  return useViewModel(() => new BaseWebViewViewModel({ uri }), [uri]);
};
