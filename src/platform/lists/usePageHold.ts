import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';

/** What a picked up row holds in the page around it. On phones the gestures see to that. */
export const usePageHold =
  (_area: RefObject<HostInstance | null>): (() => void) =>
  () => {};
