import { isRecord } from './kycFields';

/** Such as "Validation failed" and "Bad Request". */
const LABEL = /^\s*\S+\s+\S+\s*$/;

const listTexts = (value: unknown): string[] => {
  if (typeof value === 'string') return [value];
  return typeof value === 'object' && value !== null ? Object.values(value).flatMap(listTexts) : [];
};

/**
 * All that the body of a refusal says: texts, and keys of the client area's texts. First come those about single
 * fields or faults.
 */
export const listComplaints = (body: unknown): string[] => {
  if (!isRecord(body)) return listTexts(body);
  const { errors, detail, message, title } = body;
  return [...listTexts(errors), ...listTexts([detail, message, title]).filter((text) => !LABEL.test(text))];
};
