/*
 * Lays a sheet over a chart and divides the given room between them. The caller owns the position:
 * keys and screen reader actions ask for a new one through onPositionChange, which the hook for
 * the drags gets too. The measured height of the head goes with the room into getSheetOffsets, and
 * the resulting offsets feed the hook, the height of the chart and the share told to screen
 * readers. Whether the sheet is moving or at rest then decides what is hidden and how the scroll
 * area ends.
 */
import { type PropsWithChildren, type ReactNode, type RefObject, useState } from 'react';
import { ScrollView, type ScrollViewInstance, View, type ViewStyle } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { getGridKeyProps } from '#/platform/accessibility/gridKeys';
import { onlyDrawn } from '#/platform/accessibility/onlyDrawn';
import { GestureArea } from '#/platform/gestures/GestureArea';
import { useFocusedFieldInSight } from '#/platform/keyboard/useFocusedFieldInSight';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { SheetPosition } from '../../../../view-models/order/legacy/ModifyOrderViewModel';
import { modifyOrderTestIds } from '../modifyOrderTestIds';
import { getPositionBeside, getSheetOffsets } from './sheetPositions';
import { useBottomSheet } from './useBottomSheet';

type BottomSheetProps = PropsWithChildren<{
  /** The height that the sheet shares with the chart. */
  room: number;
  /**
   * Held by the caller, so a step changes nothing until a new value arrives here.
   */
  position: SheetPosition;
  onPositionChange: (position: SheetPosition) => void;
  chart: ReactNode;
  /** Stays in sight wherever the sheet is, and takes the drags. Where there is hardly room for a field, it scrolls. */
  head: ReactNode;
  /** What has been entered is on its way, and nobody changes it meanwhile. */
  isLocked: boolean;
  scrollRef: RefObject<ScrollViewInstance | null>;
  /** For screen readers. */
  label: string;
}>;

const testIds = modifyOrderTestIds.modifyOrder;

/** For the head and a field with its name and message. */
const LEAST_ROOM = 200;

/**
 * The handler below tests only for "increment" and takes any other name as a step down, so a
 * further action would need a case of its own.
 */
const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

/** A sheet over a chart, which takes the room that the sheet leaves it. */
export const BottomSheet = ({
  room,
  position,
  onPositionChange,
  chart,
  head,
  isLocked,
  scrollRef,
  label,
  children,
}: BottomSheetProps) => {
  const styles = useStyles();
  const [headHeight, onHeadLayout] = useMeasuredHeight();
  const offsets = getSheetOffsets(room, headHeight);
  // The height is 0 until the head has been laid out, and the offsets worked out from it are only
  // provisional. The hook is told so.
  const isMeasured = headHeight > 0;
  const sheet = useBottomSheet({ isMeasured, offsets, position, onPositionChange, scrollRef });
  const { isMoving, restedAt } = sheet;
  const bringFieldIntoSight = useFocusedFieldInSight(scrollRef);
  // The arrow keys come as columns and rows, and their difference gives the direction: 0 columns
  // and -1 rows make 1, a step by 1, while 0 columns and 1 row make -1.
  const step = (by: 1 | -1) => onPositionChange(getPositionBeside(position, by));
  // The part of the room that the sheet takes, in percent. With a room of 600 and an offset of 240
  // it is 100 * (1 - 240 / 600) = 60.
  const share = Math.round(100 * (1 - offsets[position] / room));
  const isFolded = position === 'Bottom' && !isMoving;
  // Like the flag above, it waits for the sheet to rest, so the chart is visible again as soon as
  // a drag starts to uncover it.
  const isCovered = restedAt === 0 && !isMoving;
  // With a room of 199 the head moves into the scrolled content and only the handle stays fixed.
  // From 200 on the head is fixed as well.
  const isCramped = room < LEAST_ROOM;

  // A covered chart keeps its size.
  const roomAbove = sheet.isBelowMiddle ? offsets.Bottom : offsets.Middle;
  // An offset of 0 would start the chart without any height, so the whole room is used instead.
  const [chartHeight, setChartHeight] = useState(roomAbove || room);
  // Setting state while rendering makes React render again at once, before the children. The
  // comparison with the current height stops it after that one repeat.
  if (position !== 'Top' && roomAbove > 0 && roomAbove !== chartHeight) setChartHeight(roomAbove);

  // At rest, the part of the body below the edge is cut off by a margin. During a drag the same
  // length becomes padding inside the scrolled content, because a margin would leave an empty
  // strip under the fields as the sheet rises.
  return (
    <>
      <View
        testID={testIds.chart.container}
        {...(isCovered && onlyDrawn)}
        // It would show beside the sheet's round corners.
        style={{ height: chartHeight, opacity: isCovered ? 0 : 1 }}
      >
        {chart}
      </View>
      <GestureArea style={styles.area}>
        <Animated.View testID={testIds.bottomSheet} style={[styles.sheet, sheet.style]}>
          <GestureDetector gesture={sheet.gesture}>
            <View onLayout={onHeadLayout} style={styles.head}>
              <View
                {...getGridKeyProps(({ columns, rows }) => step(columns - rows > 0 ? 1 : -1))}
                testID={`${testIds.bottomSheet}.handle`}
                accessible
                accessibilityRole="adjustable"
                accessibilityLabel={label}
                aria-valuemin={0}
                aria-valuemax={100}
                aria-valuenow={share}
                accessibilityActions={ACTIONS}
                onAccessibilityAction={({ nativeEvent }) =>
                  step(nativeEvent.actionName === 'increment' ? 1 : -1)
                }
                tabIndex={0}
                style={styles.grip}
              >
                <View style={styles.handle} />
              </View>
              {!isCramped && head}
            </View>
          </GestureDetector>
          {/* What lies below the screen's edge is no part of the area that scrolls, or a field could hide there. */}
          <View {...(isFolded && onlyDrawn)} style={[styles.body, !isMoving && { marginBottom: restedAt }]}>
            <ScrollView
              ref={scrollRef}
              testID={`${modifyOrderTestIds.modifyPendingOrderModal.modifyOrder}.scrollView`}
              keyboardShouldPersistTaps="handled"
              onLayout={bringFieldIntoSight}
              contentContainerStyle={isMoving && { paddingBottom: restedAt }}
            >
              <View
                {...({ inert: isLocked } as object)}
                onFocus={bringFieldIntoSight}
                style={[styles.content, isLocked && styles.locked]}
              >
                {isCramped && head}
                {children}
              </View>
            </ScrollView>
          </View>
        </Animated.View>
      </GestureArea>
    </>
  );
};

/**
 * The area covers its whole parent, and box-none lets touches beside the sheet through to the
 * chart. The locked style keeps touches from the fields, in addition to the inert prop.
 */
const useStyles = makeStyles(({ theme: { colors, elevation, radius, spacing, stroke } }) => ({
  area: { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0, pointerEvents: 'box-none' },
  sheet: {
    flex: 1,
    borderTopWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
    borderTopStartRadius: radius.lg,
    borderTopEndRadius: radius.lg,
    backgroundColor: colors.surface.primary,
    boxShadow: `0 -2px 12px ${elevation.boldest}`,
  },
  head: {
    paddingBottom: spacing[12],
    borderBottomWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
    cursor: 'grab' as ViewStyle['cursor'],
  },
  grip: { alignSelf: 'center', padding: spacing[8], borderRadius: radius.sm, outlineOffset: -2 },
  handle: {
    width: 48,
    height: 4,
    borderRadius: radius.pill,
    backgroundColor: colors.surface.tonal.bold,
  },
  body: { flex: 1 },
  content: { gap: spacing[16], padding: spacing[16] },
  locked: { pointerEvents: 'none' },
}));
