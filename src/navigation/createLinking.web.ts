import type { LinkingOptions, ParamListBase } from '@react-navigation/native';
import { getAddress, getStateOfAddress, type Visitor } from './addresses';

/** Keeps the address and the screen together, so that back, forward and reload do what they do on any page. */
export const createLinking = (
  top: readonly string[],
  getVisitor: () => Visitor,
): LinkingOptions<ParamListBase> => ({
  prefixes: [],
  getPathFromState: getAddress,
  getStateFromPath: (path) => getStateOfAddress(path, { top, visitor: getVisitor() }),
});
