import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { isOutOfReach } from '#/platform/modals/isOutOfReach';
import { LayerContext, useReach } from '#/platform/modals/openLayer';

const keptViews = new Set<() => DOMRect | undefined>();

/** Where the parts in sight lie that nothing may cover, in the window. */
export const measureKeptParts = (): DOMRect[] =>
  [...keptViews].flatMap((measure) => measure() ?? []).filter(({ height }) => height > 0);

/**
 * Stands in a part of a screen or sheet that is always needed, such as its buttons, and fills it. Messages take their
 * place elsewhere while the part is in sight.
 */
export const KeepFreeView = () => {
  const navigation = useContext(NavigationContext);
  const isReached = useReach(useContext(LayerContext)) === 'auto';
  const view = useRef<ViewInstance>(null);
  useEffect(() => {
    if (!isReached) return undefined;
    const measure = () =>
      navigation?.isFocused() === false || isOutOfReach(view.current)
        ? undefined
        : view.current?.getBoundingClientRect();
    keptViews.add(measure);
    return () => {
      keptViews.delete(measure);
    };
  }, [isReached, navigation]);
  return <View ref={view} collapsable={false} style={styles.whole} />;
};

const styles = StyleSheet.create({ whole: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
