/*
 * Describes the browser once on loading, with the country taken from its language.
 */
import { findRegion } from '#/platform/language/findRegion';

export const deviceInfo = {
  name: navigator.platform,
  isEmulator: false,
  country: findRegion(navigator.language),
};
