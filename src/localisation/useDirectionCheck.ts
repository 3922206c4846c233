import { useEffect } from 'react';
import { logger } from '#/logging/logger';
import { deviceLocales } from '#/platform/language/deviceLocales';
import { isRTL as isRunningRTL } from '#/platform/language/layoutDirection';
import type { ResolvedLocale } from './getPreferredLocale';
import { localisationState } from './localisationState';
import { rtlRestartService } from './RtlRestartService';
import { readLocalisationFlags } from './readLocalisationFlags';

/** Has the app start again when its language is written in the other direction. For observers. */
export const useDirectionCheck = (locale: ResolvedLocale): void => {
  const [localisationOn, newTranslationOn, appLocalisationOn] = readLocalisationFlags();
  const isActive = (localisationOn && newTranslationOn) || appLocalisationOn;
  const systemRTL = deviceLocales.getFirst().isRTL;
  const desiredRTL = locale.isRTL || (!appLocalisationOn && systemRTL);
  const { appliedRTL } = rtlRestartService;
  // Where no direction was remembered, the one that the app runs in counts. Otherwise a phone whose storage fails
  // would start again for ever.
  const isWrong = isActive && desiredRTL !== (appliedRTL ?? isRunningRTL);
  const details = [
    `applied=${appliedRTL}`,
    `desired=${desiredRTL}`,
    `systemRTL=${systemRTL}`,
    `localeRTL=${locale.isRTL}`,
    `selectedLangRTL=${localisationState.selectedLang?.isRTL}`,
  ].join(' ');

  useEffect(() => {
    if (!isWrong) return;
    logger.info(`[LocaleProvider] RTL change requires reload: ${details}`);
    rtlRestartService.requestRestart(desiredRTL);
  }, [isWrong, desiredRTL, details]);
};
