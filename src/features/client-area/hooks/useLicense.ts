import { useStores } from '#/root/useStores';
import { getCommissionLink, getLegalDocumentsLink, getLicence } from '../logic/licence';

/** The regulated entity of the user, with its pages. For observing components. */
export const useLicense = () => {
  const { tradingAccountsStore } = useStores();
  const license = getLicence(tradingAccountsStore.tradingAccounts);
  return {
    legalDocumentsLink: getLegalDocumentsLink(license),
    commissionLink: getCommissionLink(license),
    license,
    isBafin: license === 'bafin',
  };
};
