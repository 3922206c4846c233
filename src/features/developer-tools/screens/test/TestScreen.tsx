/*
 * Draws a plain "Rendered" text and, when the route asks for it, reloads the app shortly after
 * mounting.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import type { RouteParams } from '#/navigation/routeParams';
import { Text } from '#/platform/text/Text';

import { reloadApp } from '../../logic/reloadApp';

/**
 * In milliseconds, counted from the effect that runs after mounting.
 */
const RESTART_DELAY_MS = 1000;

/** Starts the app anew for a test that drives it from outside, also when the screen has gone by then. */
export const TestScreen = () => {
  const { styles } = useTheme(stylesCreator);
  // A route opened without params gives an undefined option, and then no restart is planned.
  const { option } = useRoute<RouteProp<RouteParams, 'TestScreen'>>().params ?? {};
  const restart = useEffectEvent(() => {
    // The timer's id is not kept and nothing clears it on unmount, which is what lets the reload
    // outlive the screen.
    if (option === 'Mock' || option === 'Real') setTimeout(reloadApp, RESTART_DELAY_MS);
  });
  // The empty list makes this run on mounting only, so a later change of option plans no second
  // restart. useEffectEvent lets the effect read option without naming it as a dependency.
  useEffect(() => restart(), []);
  return (
    <Screen style={styles.screen} contentStyles={styles.content}>
      <Text style={styles.text}>Rendered</Text>
    </Screen>
  );
};

const stylesCreator = ({ colors }: LegacyTheme) =>
  ({
    screen: { backgroundColor: colors.common.white },
    content: { alignItems: 'center', justifyContent: 'center' },
    text: { color: colors.common.black },
  }) as const;
