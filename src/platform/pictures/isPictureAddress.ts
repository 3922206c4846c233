import { buildValues } from '../lifecycle/buildValues';

/** Pictures come with data from servers, and an address may name anything. The sandbox has no certificate. */
export const isPictureAddress = (uri: string | undefined): uri is string =>
  uri !== undefined && (buildValues.APP_ENV === 'dev' ? /^https?:\/\//i : /^https:\/\//i).test(uri);
