import type { TextProps } from 'react-native';

/** A link of the browser's own, which shows where it leads and answers to all keys and buttons. */
export const getLinkProps = (address: string): TextProps =>
  ({ href: address, hrefAttrs: { target: '_blank', rel: 'noopener noreferrer' } }) as object;
