import type { ScaUser } from '#/network/client-area/clientAreaReplies';

const LICENCES = ['cysec', 'sca', 'scb'];

/** Where the client area's texts have the address of the risk disclosure. Not every licence has one there. */
export const getRiskDisclosureUrlKey = (user: Pick<ScaUser, 'country' | 'licence'> | undefined): string => {
  const licence = user?.licence?.trim().toLowerCase() ?? '';
  const isChinese = licence === 'scb' && user?.country?.trim().toUpperCase() === 'CN';
  return LICENCES.includes(licence) ? `url.public.risk-disclosure.${licence}${isChinese ? '-cn' : ''}` : '';
};
