import type { StringTable } from '#/localisation/logic/messageTypes';

type Labels = StringTable['kycNationalityScreen']['identifierLabels'];

/** What the client area calls a document or a number, as in "national-id.type", in the user's words. */
export const resolveKycIdentifierLabel = (name: string, labels: Labels): string => {
  const key = name.trim();
  const label = (labels as Readonly<Record<string, string | undefined>>)[key.replaceAll('.', '-')];
  return (
    label ??
    key
      .replace(/^national-id\./, '')
      .replace(/[._-]+/g, ' ')
      .replace(/(^|\s)\S/g, (letter) => letter.toUpperCase())
  );
};
