import type { ScreenHeaderName } from './routeParams';
import { useNavigationParts } from './screens';

/** The header that a page was opened with, in place of the usual one. */
export const ScreenHeader = ({ name }: { name: ScreenHeaderName }) => {
  const Header = useNavigationParts().screenHeaders[name];
  return <Header />;
};
