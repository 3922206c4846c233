/*
 * Hands the alert's view to the list's driver, and while the alert shrinks, the view that clips it
 * too.
 */
import { View } from 'react-native';
import type { CollapsingAlertProps } from './CollapsingAlert';
import { usePartRef } from './usePartRef.web';

/**
 * Content is held to the bottom edge, so a lower window cuts off its top.
 */
const clipping = { overflow: 'hidden', justifyContent: 'flex-end' } as const;

/** The one alert in the header of a `CollapsingList`. */
export const CollapsingAlert = ({ shrinks = false, children }: CollapsingAlertProps) => {
  const alertWindow = usePartRef(shrinks ? 'alertWindow' : undefined);
  const alert = usePartRef('alert');
  return (
    <View ref={alertWindow} style={shrinks && clipping}>
      <View ref={alert}>{children}</View>
    </View>
  );
};
