/*
 * Picks the dark or the light drawing at each render; both are taken from the registry once, on
 * loading.
 */
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import type { IllustrationProps } from './Illustration';
import { illustrationRegistry } from './illustrationRegistry';

const { NoResultDark, NoResultLight } = illustrationRegistry;

/** As the theme has it. */
export const NoResultIllustration = (props: IllustrationProps) =>
  useUIKitTheme().dark ? <NoResultDark {...props} /> : <NoResultLight {...props} />;
