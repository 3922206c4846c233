import { isRecord } from './kycFields';

/** Such as "Validation failed" and "Bad Request". */
const LABEL = /^\s*\S+\s+\S+\s*$/;
const isLabel = (text: string): boolean => LABEL.test(text);

const listTexts = (value: unknown): string[] => {
  if (typeof value === 'string') return [value];
  return typeof value === 'object' && value !== null ? Object.values(value).flatMap(listTexts) : [];
};

/**
 * All that the body of a refusal says: texts, and keys of the client area's texts. First come those about single
 * fields or faults, and of these the ones that say more than what kind of fault it is.
 */
export const listComplaints = (body: unknown): string[] => {
  if (!isRecord(body)) return listTexts(body);
  const { errors, detail, message, title } = body;
  const faults = listTexts(errors).sort((one, other) => Number(isLabel(one)) - Number(isLabel(other)));
  return [...faults, ...listTexts([detail, message, title]).filter((text) => !isLabel(text))];
};
