import type { TextProps } from 'react-native';
import { logger } from '#/logging/logger';
import { openLink } from '#/platform/web-pages/openLink';

/** Makes a text the way to an address, which has to be a safe one. */
export const getLinkProps = (address: string): TextProps => ({
  accessibilityRole: 'link',
  onPress: () => {
    openLink(address).catch((error) => logger.warn('[getLinkProps] A link could not be opened:', error));
  },
});
