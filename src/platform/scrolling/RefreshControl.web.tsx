import { useEffect, useRef, useState } from 'react';
import { type RefreshControlProps, StyleSheet, View, type ViewStyle } from 'react-native';
import { Spinning } from '#/platform/animation/Spinning';
import { watchPulls } from './watchPulls.web';

/** How far a pointer pulls before letting go refreshes. */
const THRESHOLD = 100;
const DISC = 40;
/** How far the disc has come down at the threshold, where it also rests while the list refreshes. */
const TRAVEL = DISC + 16;

/** 1 at the threshold. Beyond it the disc follows less and less. */
const toProgress = (distance: number): number =>
  distance <= THRESHOLD ? distance / THRESHOLD : 2 - THRESHOLD / distance;

/** An arrow that bends into a ring as the pull goes on. */
const Arrow = ({ color }: { color: string }) => (
  <svg aria-hidden width={24} height={24} viewBox="0 0 24 24" style={arrow.whole}>
    <circle cx={12} cy={12} r={8} pathLength={1} fill="none" stroke={color} style={arrow.shaft} />
    <path d="M15.5 11h9L20 16z" fill={color} style={arrow.head} />
  </svg>
);

const Ring = ({ color }: { color: string }) => (
  <svg aria-hidden width={24} height={24} viewBox="0 0 24 24" fill="none" stroke={color} strokeWidth={2.5}>
    <circle cx={12} cy={12} r={8} strokeOpacity={0.2} />
    <path d="M12 4a8 8 0 0 1 8 8" strokeLinecap="round" />
  </svg>
);

/**
 * For the `refreshControl` of a list: a disc that a finger or a mouse pulls down over its top. The rows stay where
 * they are, so none moves under a finger when the refresh ends. A list's own `onRefresh` does nothing in a browser.
 * Needed until react-native-web has a `RefreshControl` that refreshes.
 */
export const RefreshControl = ({
  refreshing,
  onRefresh,
  enabled = true,
  colors,
  tintColor,
  progressBackgroundColor = '#fff',
  progressViewOffset = 0,
  accessibilityLabel,
  testID,
}: RefreshControlProps) => {
  const host = useRef<HTMLElement>(null);
  const [isPulled, setIsPulled] = useState(false);
  const latest = useRef({ onRefresh, isReady: false });
  latest.current = { onRefresh, isReady: enabled && !refreshing };

  useEffect(() => {
    const element = host.current!;
    // A list draws its refresh control as its first child.
    return watchPulls(element.parentElement!, {
      canPull: () => latest.current.isReady,
      onPull: (distance) => {
        element.style.setProperty('--pull', String(toProgress(distance)));
        setIsPulled(true);
      },
      onEnd: (distance) => {
        setIsPulled(false);
        if (distance >= THRESHOLD && latest.current.isReady) latest.current.onRefresh?.();
      },
    });
  }, []);

  const color = String(colors?.[0] ?? tintColor ?? '#000');
  const place = refreshing ? styles.resting : isPulled ? styles.pulled : styles.away;
  return (
    <View ref={host as never} style={styles.host}>
      <View
        testID={testID}
        {...(refreshing && { role: 'progressbar', accessibilityLabel })}
        style={[
          styles.disc,
          place,
          { top: progressViewOffset - DISC, backgroundColor: progressBackgroundColor },
        ]}
      >
        {refreshing ? (
          <Spinning>
            <Ring color={color} />
          </Spinning>
        ) : (
          <Arrow color={color} />
        )}
      </View>
    </View>
  );
};

const PULL = 'var(--pull, 0)';
const UP_TO_THRESHOLD = `min(${PULL}, 1)`;

const arrow = {
  whole: {
    overflow: 'visible',
    transform: `rotate(calc(${PULL} * 120deg - 140deg))`,
    // Pale until letting go would refresh.
    opacity: `clamp(0.4, (${PULL} - 0.96) * 25, 1)`,
  },
  shaft: { strokeWidth: 2.5, strokeDasharray: `calc(${UP_TO_THRESHOLD} * 0.78px) 1` },
  head: { transformOrigin: '12px 12px', transform: `rotate(calc(${UP_TO_THRESHOLD} * 281deg))` },
};

const styles = StyleSheet.create({
  // Over the headings that stick to the top.
  host: { position: 'sticky', top: 0, zIndex: 11, alignItems: 'center', pointerEvents: 'none' },
  disc: {
    position: 'absolute',
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC / 2,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.25)',
    transitionProperty: 'transform, opacity, visibility',
    transitionDuration: '200ms',
  },
  away: { opacity: 0, visibility: 'hidden' },
  pulled: {
    opacity: `calc(${PULL} * 2)`,
    transform: `translateY(calc(${PULL} * ${TRAVEL}px))`,
    transitionDuration: '0s',
  },
  resting: { transform: `translateY(${TRAVEL}px)` },
} as object as Record<'host' | 'disc' | 'away' | 'pulled' | 'resting', ViewStyle>);
