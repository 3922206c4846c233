/*
 * Draws the no-result picture for the current theme, dark or light, and hands its props on to the
 * one chosen.
 */
import type { IllustrationProps } from '#/legacy-ui/illustrations/Illustration';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

const { NoResultDark, NoResultLight } = illustrationRegistry;

export const NoResultIllustration = (props: IllustrationProps) =>
  useUIKitTheme().dark ? <NoResultDark {...props} /> : <NoResultLight {...props} />;
