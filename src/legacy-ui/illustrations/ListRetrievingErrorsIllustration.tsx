import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import type { IllustrationProps } from './Illustration';
import { ListRetrievingErrorsDark } from './ListRetrievingErrorsDark';
import { ListRetrievingErrorsLight } from './ListRetrievingErrorsLight';

/** As the theme has it. It comes with the app, so it is there without a network too. */
export const ListRetrievingErrorsIllustration = (props: IllustrationProps) =>
  useUIKitTheme().dark ? <ListRetrievingErrorsDark {...props} /> : <ListRetrievingErrorsLight {...props} />;
