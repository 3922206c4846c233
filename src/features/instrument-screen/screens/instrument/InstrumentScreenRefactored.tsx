/*
 * Reads the nested route params and shows the instrument, or leaves when there is no symbol to
 * show. The check runs in an effect, since navigating during render is not allowed.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { logger } from '#/logging/logger';
import { InstrumentScreenContent } from './InstrumentScreenContent';
import type { InstrumentStackParams } from './InstrumentScreenParams';

/** The screen of one instrument. */
export const InstrumentScreenRefactored = () => {
  const navigation = useNavigation();
  const params = useRoute<RouteProp<InstrumentStackParams, 'InstrumentTabs'>>().params?.params;
  useScreenViewTracking({
    screenId: 'Instrument Screen',
    opts: { is_ai_powered: false, triggerFromBackground: true },
  });

  // An empty symbol counts as missing too.
  const isMissing = !params?.symbolId;
  // Keeps a second run of the effect, as with a new navigation object, from going back one screen
  // too far.
  const hasLeft = useRef(false);
  useEffect(() => {
    if (!isMissing || hasLeft.current) return;
    hasLeft.current = true;
    logger.warn('[InstrumentScreenRefactored] missing params');
    navigation.goBack();
  }, [isMissing, navigation]);

  return params?.symbolId ? <InstrumentScreenContent params={params} /> : null;
};
