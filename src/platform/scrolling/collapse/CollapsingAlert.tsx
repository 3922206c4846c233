import { type PropsWithChildren, use, useEffect } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useDerivedValue } from 'react-native-reanimated';
import { getAlertHeight } from './collapseRules';
import { CollapseValuesContext } from './collapseValues';
import { useOutOfReach } from './useOutOfReach';

export type CollapsingAlertProps = PropsWithChildren<{
  /** It slides up out of sight as the list scrolls. Otherwise it stays in the collapsed header. */
  shrinks?: boolean;
}>;

/** The one alert in the header of a `CollapsingList`. */
export const CollapsingAlert = ({ shrinks = false, children }: CollapsingAlertProps) => {
  const { offset, card, alert, alertShrinks, alertShown } = use(CollapseValuesContext)!;
  const height = useDerivedValue(() => getAlertHeight(offset.get(), card.get(), alert.get()));
  const shrinking = useAnimatedStyle(() => ({ height: height.get() }));
  const reach = useOutOfReach(height);
  useEffect(() => {
    alertShrinks.set(shrinks);
    return () => {
      alertShrinks.set(false);
      alert.set(0);
    };
  }, [shrinks, alertShrinks, alert]);

  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => alert.set(layout.height);
  if (!shrinks) return <View onLayout={onLayout}>{children}</View>;
  return (
    <Animated.View
      {...reach}
      onLayout={({ nativeEvent: { layout } }) => alertShown.set(layout.height)}
      style={[styles.window, shrinking]}
    >
      <View onLayout={onLayout} style={styles.alert}>
        {children}
      </View>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  // Out of the flow, it keeps its height however small the window is.
  alert: { position: 'absolute', bottom: 0, start: 0, end: 0 },
});
