import { ScaRegistrationError } from './ScaRegistrationError';

type RegisterErrorCategory = 'validation' | 'rateLimit' | 'server' | 'network' | 'unknown';

/** The key is the client area's own name of the text to show, if it has one. */
type RegisterSubmitError = { category: RegisterErrorCategory; serverKey: string };

/** The first complaint about any field. */
const findErrorKey = (errors: unknown): string | undefined => {
  const children = (errors as { children?: Record<string, { errors?: unknown } | null> | null } | undefined)
    ?.children;
  return Object.values(children ?? {})
    .flatMap((field) => field?.errors ?? [])
    .find((key) => typeof key === 'string');
};

const getCategory = (failure: unknown, isNetworkReachable: boolean): RegisterErrorCategory => {
  if (!(failure instanceof ScaRegistrationError)) return isNetworkReachable ? 'unknown' : 'network';
  if (failure.code === 422 || (failure.code === 400 && failure.errors)) return 'validation';
  if (failure.code === 429) return 'rateLimit';
  return failure.code >= 500 ? 'server' : 'unknown';
};

export const mapRegisterSubmitError = (
  failure: unknown,
  isNetworkReachable: boolean,
): RegisterSubmitError => {
  const category = getCategory(failure, isNetworkReachable);
  const key = category === 'validation' && findErrorKey((failure as ScaRegistrationError).errors);
  return { category, serverKey: key || category };
};
