import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { isOutOfReach } from '#/platform/modals/isOutOfReach';
import { LayerContext, useReach } from '#/platform/modals/openLayer';

type KeptPart = { top: number; bottom: number; cost: number };

const keptViews = new Set<() => KeptPart | undefined>();

/** Often the sheet goes that has brought a message, and then the message lies on what was below. */
const COST_UNDER_SHEET = 0.2;

/** Where the parts lie that nothing may cover, in the window, and how bad it is to cover them. */
export const measureKeptParts = (): KeptPart[] =>
  [...keptViews].flatMap((measure) => measure() ?? []).filter(({ top, bottom }) => bottom > top);

/**
 * Stands in a part of a screen or sheet that is always needed, such as its buttons, and fills it. Messages take their
 * place elsewhere while the part is in sight.
 */
export const KeepFreeView = () => {
  const navigation = useContext(NavigationContext);
  const layer = useContext(LayerContext);
  const isReached = useReach(layer) === 'auto';
  const view = useRef<ViewInstance>(null);
  useEffect(() => {
    // A sheet that goes leaves its place free.
    if (!isReached && layer) return undefined;
    const measure = () => {
      if (!view.current || navigation?.isFocused() === false) return undefined;
      const { top, bottom } = view.current.getBoundingClientRect();
      return { top, bottom, cost: isReached && !isOutOfReach(view.current) ? 1 : COST_UNDER_SHEET };
    };
    keptViews.add(measure);
    return () => {
      keptViews.delete(measure);
    };
  }, [isReached, layer, navigation]);
  return <View ref={view} collapsable={false} style={styles.whole} />;
};

const styles = StyleSheet.create({ whole: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
