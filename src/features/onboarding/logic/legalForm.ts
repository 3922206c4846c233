import { getTextKey, type ScaQuestionnaireItem } from './questionnaireItems';

type ScaLegalContent = { type?: string; translation_domain?: string; translation_key?: string };

type ScaLegalItem = ScaQuestionnaireItem & {
  extra: { modal_body?: string; contents?: readonly ScaLegalContent[] };
};

type LegalConsent = {
  id: string;
  textKey: string;
  /** Of what can be read about it. */
  bodyKey?: string;
};

/** What an applicant agrees to. All texts are named by their keys. */
export type LegalForm = {
  documentKeys: readonly string[];
  statementKeys: readonly string[];
  consents: readonly LegalConsent[];
};

const AGREEMENT = 'agreeAll';
/** The app has a header of its own. */
const DOCUMENTS_HEADER = 'declaration.documents.header';

/** The consents of which the client area keeps a record. */
const RECORDED = [
  AGREEMENT,
  'agreedNationalityConsent',
  'agreeProtections',
  'agreeVulnerability',
  'agreeDeclaration',
];

/** Fails when there is nothing to agree to. */
export const readLegalForm = (reply: unknown): LegalForm => {
  const items = Array.isArray(reply) ? (reply as ScaLegalItem[]) : [];
  const agreement = items.find(({ key }) => key === AGREEMENT);
  if (!agreement) throw new Error(`Invalid legal payload: no "${AGREEMENT}" item`);
  const contents = (agreement.extra.contents ?? []).map((extra) => ({
    isDocument: extra.type !== 'information',
    key: getTextKey({ ...agreement, extra }, extra.translation_key),
  }));
  const documentKeys = contents.filter(({ isDocument }) => isDocument).map(({ key }) => key);
  if (documentKeys.length === 0) throw new Error('Invalid legal payload: no documents');
  const statementKeys = contents
    .filter(({ isDocument, key }) => !isDocument && !key.includes(DOCUMENTS_HEADER))
    .map(({ key }) => key);
  return {
    documentKeys,
    statementKeys: [...new Set(statementKeys)],
    consents: items.map((item) => ({
      id: item.key,
      textKey: getTextKey(item, item.extra.placeholder),
      ...(item.extra.modal_body && { bodyKey: item.extra.modal_body }),
    })),
  };
};

/** What is sent once the user has agreed to all of it. */
export const toLegalAgreement = ({ consents }: LegalForm): Record<string, true> =>
  Object.fromEntries(consents.filter(({ id }) => RECORDED.includes(id)).map(({ id }) => [id, true]));
