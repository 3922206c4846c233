import type { LinkingOptions, ParamListBase } from '@react-navigation/native';

/** Phones have no address bar. Links from outside find their way elsewhere. */
export const createLinking = (_top: readonly string[]): LinkingOptions<ParamListBase> | undefined =>
  undefined;
