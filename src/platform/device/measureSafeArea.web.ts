import type { Metrics } from 'react-native-safe-area-context';

const SIDES = ['top', 'right', 'bottom', 'left'] as const;

/** The library measures only once something is drawn, and all would be drawn again. */
// Needed until react-native-safe-area-context has `initialWindowMetrics` in browsers.
export const measureSafeArea = (): Metrics => {
  const probe = document.createElement('div');
  probe.style.cssText = `position: fixed; ${SIDES.map((side) => `padding-${side}: env(safe-area-inset-${side})`).join(';')}`;
  document.body.append(probe);
  const style = getComputedStyle(probe);
  const [top, right, bottom, left] = SIDES.map(
    (side) => Number.parseInt(style.getPropertyValue(`padding-${side}`), 10) || 0,
  );
  probe.remove();
  return {
    frame: { x: 0, y: 0, width: window.innerWidth, height: window.innerHeight },
    insets: { top: top!, right: right!, bottom: bottom!, left: left! },
  };
};
