/*
 * Builds the checkbox questions of the legal step, with an extra one for professional clients. The
 * agreement is built once at load and shared by every call, so a change to it would show in all
 * later lists.
 */
import { askIn, type Question } from './Question.ts';

const { checkbox } = askIn('legal');

const DOCUMENTS = [
  'client_agreement',
  'risk_disclosure',
  'order_execution',
  'conflicts_of_interest',
  'privacy',
];
const STATEMENTS = ['statement_risk', 'statement_advice', 'statement_own_account'];

/**
 * Its contents keep this order: the header, five documents, three statements, nine entries in all.
 */
const agreement = checkbox('agreeAll', {
  contents: [
    { type: 'information', translation_domain: 'legal', translation_key: 'declaration.documents.header' },
    ...DOCUMENTS.map(
      (key) => ({ type: 'document', translation_domain: 'legal', translation_key: key }) as const,
    ),
    ...STATEMENTS.map(
      (key) => ({ type: 'information', translation_domain: 'legal', translation_key: key }) as const,
    ),
  ],
});

/** Professional clients also give up what protects others. */
export const getLegalQuestions = (isProfessional: boolean): Question[] => [
  agreement,
  checkbox('agreeDeclaration', { modal_body: 'legal.agreeDeclaration.body' }),
  ...(isProfessional ? [checkbox('agreeProtections', { modal_body: 'legal.agreeProtections.body' })] : []),
];
