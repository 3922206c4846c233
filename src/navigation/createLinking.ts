import type { LinkingOptions, ParamListBase } from '@react-navigation/native';
import type { Visitor } from './addresses';

/** Phones have no address bar. Links from outside find their way elsewhere. */
export const createLinking = (
  _top: readonly string[],
  _getVisitor: () => Visitor,
): LinkingOptions<ParamListBase> | undefined => undefined;
