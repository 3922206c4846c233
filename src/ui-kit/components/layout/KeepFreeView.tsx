import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { createEvent } from '#/platform/events/createEvent';
import { LayerContext, useReach } from '#/platform/modals/openLayer';

type KeptPart = { top: number; bottom: number; isTradingBlock: boolean };

const keptViews = new Set<() => KeptPart | undefined>();
const change = createEvent();

/** What messages keep clear of. Covered screens have none. */
export const keptParts = {
  /** Where the parts lie in the window now. */
  measure: (): KeptPart[] =>
    [...keptViews].flatMap((measure) => measure() ?? []).filter(({ top, bottom }) => bottom > top),
  /** Tells when a part has come, gone or changed its size. */
  subscribe: change.subscribe,
};

type KeepFreeViewProps = {
  /** Fills the foot of its screen, so that messages stand below the header there. */
  isTradingBlock?: boolean;
};

/** Fills what people need in sight: bars and buttons at the foot of a screen or sheet, tabs, and how a trade stands. */
export const KeepFreeView = ({ isTradingBlock = false }: KeepFreeViewProps) => {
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
      return { top: Math.round(top), bottom: Math.round(bottom), isTradingBlock };
    };
    const report = () => change.report();
    keptViews.add(measure);
    report();
    // The next screen may have no such part that would tell.
    const listeners = (['focus', 'blur'] as const).map((event) => navigation?.addListener(event, report));
    return () => {
      for (const stopFollowing of listeners) stopFollowing?.();
      keptViews.delete(measure);
      report();
    };
  }, [isReached, layer, navigation, isTradingBlock]);
  return <View ref={view} collapsable={false} onLayout={() => change.report()} style={styles.whole} />;
};

const styles = StyleSheet.create({ whole: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
