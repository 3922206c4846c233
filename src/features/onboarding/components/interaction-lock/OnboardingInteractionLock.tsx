/*
 * Dims an area and takes its touches while an answer is being saved, but keeps the row of that
 * answer bright. The row reports its element through a context, and the lock measures it against
 * its own area and leaves a hole of that size in the dimming. Until a row has been measured, the
 * shade covers the whole area.
 */
import { createContext, type PropsWithChildren, useContext, useLayoutEffect, useRef, useState } from 'react';
import { View, type ViewInstance } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { onboardingTestIds } from '../../onboardingTestIds';

/**
 * Relative to the area of the lock, not to the window.
 */
type Frame = { x: number; y: number; width: number; height: number };

/**
 * The default does nothing, so a row also works outside a lock.
 */
const ReportContext = createContext<(row: ViewInstance | null) => void>(() => {});

/** For the row of an answer: the row whose answer is being saved stays bright while everything else is dimmed. */
export const useOnboardingLoadingRow = (isLoading: boolean) => {
  const row = useRef<ViewInstance>(null);
  const report = useContext(ReportContext);
  // A layout effect runs before the screen is painted, so the hole can be there without a flash of
  // the full shade. The caller must have put the returned ref on the row.
  useLayoutEffect(() => {
    if (isLoading) report(row.current);
  }, [isLoading, report]);
  return row;
};

/** Lies over its children while `isLocked`, and takes every touch. */
export const OnboardingInteractionLock = ({
  isLocked,
  children,
}: PropsWithChildren<{ isLocked: boolean }>) => {
  const styles = useStyles();
  const area = useRef<ViewInstance>(null);
  const [frame, setFrame] = useState<Frame>();
  // Made once, so its identity is stable and the effects of the rows do not run again with each
  // render of the lock.
  const [report] = useState(() => (row: ViewInstance | null) => {
    const outer = area.current?.getBoundingClientRect();
    const inner = row?.getBoundingClientRect();
    // A row that is missing or has no width yet changes nothing.
    if (!outer || !inner?.width) return;
    // With the area at y 100 and the row at y 340, the hole starts at 240.
    setFrame({ x: inner.x - outer.x, y: inner.y - outer.y, width: inner.width, height: inner.height });
  });
  // Forgets the row on unlocking, or the next lock would open with the old hole. The check of
  // `frame` keeps this update during rendering from repeating without end.
  if (!isLocked && frame) setFrame(undefined);
  return (
    <View ref={area} style={styles.fill}>
      <ReportContext value={report}>{children}</ReportContext>
      {isLocked && (
        <View testID={onboardingTestIds.interactionScrim} style={styles.scrim}>
          <View
            pointerEvents="none"
            style={
              frame
                ? [styles.hole, { left: frame.x, top: frame.y, width: frame.width, height: frame.height }]
                : styles.shade
            }
          />
        </View>
      )}
    </View>
  );
};

/** More than any screen is long. */
const BEYOND = 4000;

/**
 * The scrim hides what overflows, which cuts the huge shadow off at the edges of the area.
 */
const useStyles = makeStyles(({ theme: { opacity, radius } }) => ({
  fill: { flex: 1 },
  scrim: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0, overflow: 'hidden' },
  shade: { flex: 1, backgroundColor: opacity.overlay.subtle },
  // Its shadow is what dims the screen around it.
  hole: {
    position: 'absolute',
    borderRadius: radius.sm,
    boxShadow: `0 0 0 ${BEYOND}px ${opacity.overlay.subtle}`,
  },
}));
